import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'app',
          include: ['src/**/*.test.ts'],
          environment: 'happy-dom',
          setupFiles: ['scripts/test-injector.ts'],
        },
      },
      // Each test starts a server, which takes its time while others use the machine.
      { test: { name: 'hospital', include: ['hospital/**/*.test.ts'], testTimeout: 30_000 } },
    ],
  },
});
