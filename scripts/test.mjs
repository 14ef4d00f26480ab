import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { needChromium, needPackages, root } from './needs.mjs';

needPackages();
const env = { ...process.env, CHROMIUM: needChromium() };
const results = [];

await Promise.all([browserTests(), step('unit tests', 'npx ng test --no-watch'), codeChecks()]);

console.log(`\n${results.map(({ line }) => line).join('\n')}`);
process.exitCode = results.every(({ passed }) => passed) ? 0 : 1;

async function codeChecks() {
  await step('lint', 'npx eslint .');
  await step('types', 'npx tsc --noEmit -p tsconfig.json');
  await step('layout', 'npx prettier --check --log-level warn .');
}

/** Playwright would have the two builds made one after the other. */
async function browserTests() {
  const built = await Promise.all([
    step('build', 'node scripts/build.mjs'),
    step('build for marlow', 'node scripts/build.mjs --brand marlow'),
  ]);
  if (built.every(Boolean)) await step('browser tests', 'npx playwright test', { isLive: true });
}

/** Answers whether the command passed. Steps run side by side, so each tells its story in one piece when it ends; the longest may do so as it goes. */
async function step(name, command, { isLive = false } = {}) {
  const begun = Date.now();
  const [tool, ...args] = command.split(' ');
  const child = spawn(tool, args, { cwd: root, env, stdio: isLive ? 'inherit' : ['ignore', 'pipe', 'pipe'] });
  const output = [];
  for (const stream of [child.stdout, child.stderr]) stream?.on('data', (piece) => output.push(piece));
  console.log(`… ${name}`);

  const [code] = await once(child, 'close');
  const passed = code === 0;
  const line = `${passed ? '✓' : '✗'} ${name} (${Math.round((Date.now() - begun) / 1000)} s)`;
  console.log(`\n${line}\n${Buffer.concat(output)}`.trimEnd());
  results.push({ passed, line });
  return passed;
}
