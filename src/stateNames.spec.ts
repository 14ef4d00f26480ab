import fs from 'node:fs';
import path from 'node:path';
import { NUV } from '@nuv';
import { features } from './nuv';

/** Some keys of texts begin in the same way. */
const STATE = /'(app\.[\w.]+(?<!\.text))'/g;

/** Every state that the code of the app names, with the file that does. */
function namedStates(): { file: string; name: string }[] {
  return fs
    .readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.spec)\.(ts|html)$/.test(file) && !file.startsWith('testing'))
    .flatMap((file) => {
      const source = fs.readFileSync(path.join('src', file), 'utf8');
      return [...source.matchAll(STATE)].map(([, name]) => ({ file, name }));
    });
}

it('names no state that the app does not have', () => {
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  NUV.Device = { ready: false };
  const states = features().map(({ name }) => name);
  const named = namedStates();
  expect(named.length).toBeGreaterThan(states.length);
  expect(named.filter(({ name }) => !states.includes(name))).toEqual([]);
});
