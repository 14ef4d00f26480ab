import { defineConfig } from 'vitest/config';

// Listeners on the page and the app-wide events live as long as their module: no test file inherits those of another.
export default defineConfig({ test: { isolate: true } });
