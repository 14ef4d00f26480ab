import net from 'node:net';
import { parseArgs } from 'node:util';

const BRANDS = ['brindle', 'fennic', 'marlow'];
/** The credit unions whose build holds a home screen of their own. */
const OWN_BUILD = ['marlow'];

/** What to build, from `--brand`. Ends the process, with the reason, where there is no such brand. */
export function readBrand() {
  const { brand } = parseArgs({ options: { brand: { type: 'string' } } }).values;
  if (brand !== undefined && !BRANDS.includes(brand)) stop(`--brand is one of ${BRANDS.join(', ')}, not "${brand}".`);
  const ownBuild = OWN_BUILD.includes(brand);
  return { brand, build: ownBuild ? brand : 'app', configuration: (base) => (ownBuild ? `${base},${brand}` : base) };
}

/** What to serve and where, from `--brand` and `PORT`. Ends the process, with the reason, where they cannot be used. */
export async function readOptions() {
  const { brand, build, configuration } = readBrand();
  const port = process.env.PORT || '4200';
  const isPort = /^\d+$/.test(port) && Number(port) >= 1 && Number(port) <= 65535;
  if (!isPort) stop(`PORT is a number from 1 to 65535, not "${port}".`);
  await listen(port).catch((error) => stop(`Port ${port} cannot be used (${error.code}). Choose another: PORT=4300`));
  return { build, configuration, simulator: { PORT: port, BRAND: brand ?? '' } };
}

async function listen(port) {
  const server = net.createServer();
  await new Promise((resolve, reject) => server.once('error', reject).listen(Number(port), '127.0.0.1', resolve));
  await new Promise((resolve) => server.close(resolve));
}

function stop(reason) {
  console.error(reason);
  process.exit(1);
}
