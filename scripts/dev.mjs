import { spawn } from 'node:child_process';
import { needPackages, root } from './needs.mjs';
import { readOptions } from './options.mjs';

const { build, configuration, simulator } = await readOptions();
const folder = `dist/dev-${build}`;
const env = { ...process.env, ...simulator, APP_FOLDER: `${folder}/browser`, LIVE_RELOAD: 'true' };

needPackages();
const watchers = [
  watch('ng', 'build', '--watch', '--configuration', configuration('development'), '--output-path', folder),
  watch('tsx', 'watch', '--clear-screen=false', 'simulator/server.ts'),
];
const stop = () => watchers.forEach((watcher) => watcher.kill());
watchers.forEach((watcher) => watcher.on('exit', stop));
process.on('SIGINT', stop).on('SIGTERM', stop);

function watch(tool, ...args) {
  return spawn(`node_modules/.bin/${tool}`, args, { cwd: root, env, stdio: ['ignore', 'inherit', 'inherit'] });
}
