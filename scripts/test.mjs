import { needChromium, needPackages, run } from './needs.mjs';

needPackages();
const CHROMIUM = needChromium();
run('npx', ['prettier', '--check', '--log-level', 'warn', '.']);
run('npx', ['eslint', '.']);
run('npx', ['tsc', '--noEmit', '-p', 'tsconfig.json']);
run('npx', ['ng', 'test', '--no-watch']);
run('npx', ['playwright', 'test'], { CHROMIUM });
