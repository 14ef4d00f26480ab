import { spawn } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { needPackages, root } from './needs.mjs';
import { readOptions } from './options.mjs';

const { build, configuration, simulator } = await readOptions();
const folder = `dist/dev-${build}`;
const env = { ...process.env, ...simulator, APP_FOLDER: `${folder}/browser`, LIVE_RELOAD: 'true' };

needPackages();
// Two builds write into the folder, so neither may empty it.
fs.rmSync(path.join(root, folder), { recursive: true, force: true });
const buildArguments = (base) => [
  'build',
  '--configuration',
  configuration(base),
  '--output-path',
  folder,
  '--delete-output-path=false',
];
// A watcher of its own would double the memory for a page that seldom changes.
const tapPage = start('ng', ...buildArguments('development,tap'));
const watchers = [
  start('ng', ...buildArguments('development'), '--watch'),
  start('tsx', 'watch', '--clear-screen=false', 'simulator/server.ts'),
];
const stop = () => [tapPage, ...watchers].forEach((tool) => tool.kill());
watchers.forEach((watcher) => watcher.on('exit', stop));
process.on('SIGINT', stop).on('SIGTERM', stop);

function start(tool, ...args) {
  return spawn(`node_modules/.bin/${tool}`, args, { cwd: root, env, stdio: ['ignore', 'inherit', 'inherit'] });
}
