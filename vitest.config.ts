import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // Listeners on the page and the app-wide events live as long as their module: no test file inherits those of another.
    // A context for each file sees to that; a process for each would load jsdom anew every time.
    pool: 'vmForks',
    isolate: true,
    // Contexts are never freed, so a worker that has grown to this size is replaced.
    vmMemoryLimit: '600MB',
    // The builds and the linter run beside them. A single worker would run all files in one context.
    maxWorkers: Math.max(2, Math.floor(availableParallelism() / 2)),
  },
});
