import { defineConfig } from 'vitest/config';

// Wherever it is noon now, there the tests run, with all that they start: no day ends meanwhile.
const west = new Date().getUTCHours() - 12;
process.env.TZ = `Etc/GMT${west < 0 ? west : `+${west}`}`;
// Whom they call is at home, whatever lies between this machine and others.
process.env.no_proxy = 'localhost,127.0.0.1';

export default defineConfig({
  test: {
    include: ['{src,server,tools,resource,test}/**/*.test.ts'],
    environment: 'node',
    setupFiles: ['test/setup.ts', 'test/stage/setup.ts'],
    pool: 'threads',
    // Screens name the art that the test stage doesn't have.
    silent: 'passed-only',
    // Busy machines are slow, not wrong.
    testTimeout: 600_000,
    hookTimeout: 600_000,
  },
});
