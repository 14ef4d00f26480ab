import { needPackages, run } from './needs.mjs';

needPackages();
run('npx', ['eslint', '.']);
run('npx', ['tsc', '--noEmit', '-p', 'tsconfig.json']);
run('npx', ['ng', 'test', '--no-watch']);
