import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,server,tools,resource,test}/**/*.test.ts'],
    environment: 'node',
    setupFiles: ['test/stage/setup.ts'],
    pool: 'threads',
    testTimeout: 20_000,
  },
});
