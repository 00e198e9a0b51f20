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
      { test: { name: 'hospital', include: ['hospital/**/*.test.ts'] } },
    ],
  },
});
