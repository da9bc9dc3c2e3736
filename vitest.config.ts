import { defineConfig } from 'vitest/config';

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
