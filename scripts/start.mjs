import fs from 'node:fs';
import net from 'node:net';
import path from 'node:path';
import { parseArgs } from 'node:util';
import { needPackages, root, run } from './needs.mjs';

const BRANDS = ['brindle', 'fennic', 'marlow'];
/** The credit unions whose build holds a home screen of their own. */
const OWN_BUILD = ['marlow'];

const { brand } = parseArgs({ options: { brand: { type: 'string' } } }).values;
if (brand !== undefined && !BRANDS.includes(brand)) stop(`--brand is one of ${BRANDS.join(', ')}, not "${brand}".`);
const port = process.env.PORT || '4200';
if (!/^\d+$/.test(port) || Number(port) < 1 || Number(port) > 65535)
  stop(`PORT is a number from 1 to 65535, not "${port}".`);
await listen(port).catch((error) =>
  stop(`Port ${port} cannot be used (${error.code}). Choose another: PORT=4300 npm start`),
);

process.chdir(root);
needPackages();
const build = OWN_BUILD.includes(brand) ? brand : 'app';
if (isOutdated(`dist/${build}/index.html`))
  run('npx', ['ng', 'build', '--configuration', build === 'app' ? 'production' : `production,${build}`]);

Object.assign(process.env, { PORT: port, BRAND: brand ?? '', APP_FOLDER: `dist/${build}` });
const { register } = await import('tsx/esm/api');
register();
await import('../simulator/server.ts');

function isOutdated(built) {
  const sources = ['src', 'platform', 'angular.json', 'package-lock.json', 'tsconfig.json', 'tsconfig.app.json'];
  return !fs.existsSync(built) || sources.some((source) => newest(source) > fs.statSync(built).mtimeMs);
}

function newest(source) {
  const below = fs.statSync(source).isDirectory() ? fs.readdirSync(source, { recursive: true }) : [];
  return Math.max(...['', ...below].map((name) => fs.statSync(path.join(source, name)).mtimeMs));
}

async function listen(port) {
  const server = net.createServer();
  await new Promise((resolve, reject) => server.once('error', reject).listen(Number(port), resolve));
  await new Promise((resolve) => server.close(resolve));
}

function stop(reason) {
  console.error(reason);
  process.exit(1);
}
