import { defineConfig } from 'vite';

export default defineConfig({
  // Relative addresses let the built site live in any folder of any host.
  base: './',
  publicDir: '.build/content',
  appType: 'mpa',
  resolve: { tsconfigPaths: true },
  // No variable left in the environment can put the developer tools into a release. Only `--tools` overrides this.
  define: { 'import.meta.env.VITE_MODULE_GM': '"false"' },
  // Named here because they are only reached through lazy imports, and finding them late reloads the page.
  optimizeDeps: { include: ['pixi.js', '@noble/hashes/legacy.js', '@noble/hashes/utils.js'] },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 1500,
    // Chunks follow the lazy imports of src/bundles; tools/stages.ts joins those that the start needs.
    rolldownOptions: {
      // The logger prints class names.
      output: { keepNames: true },
    },
  },
});
