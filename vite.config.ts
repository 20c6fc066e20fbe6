import { defineConfig } from 'vitest/config';

// Without these two the page's clock is coarse: 0.1 ms steps.
const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };

export default defineConfig({
  base: './',
  plugins: [],
  server: { headers },
  preview: { headers },
  // Found late, a package would reload the page in the middle of a test.
  optimizeDeps: { include: ['pixi.js'] },
  build: { target: 'es2022', rolldownOptions: { output: { keepNames: true } } },
  test: {
    projects: [
      {
        extends: true,
        test: { name: 'unit', environment: 'node', include: ['{src,resources,server}/**/*.test.{ts,tsx}'] },
      },
    ],
  },
});
