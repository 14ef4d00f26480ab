import { transform } from 'esbuild';
import fs from 'node:fs';
import path from 'node:path';
import { rollup } from 'rollup';

const ENTRY = /<script src="([^"]+)" type="module">/;
const PRELOADS = /<link rel="modulepreload"[^>]*>/g;
/** Chromium then compiles the script beside the main thread while it loads, not each function at its first call. */
const COMPILE_AT_ONCE = '//# allFunctionsCalledOnLoad';

const minify = {
  name: 'minify',
  async renderChunk(source, { isEntry }) {
    const banner = isEntry ? COMPILE_AT_ONCE : '';
    return (await transform(source, { minify: true, format: 'esm', target: 'es2022', banner })).code;
  },
};

/**
 * Makes one script of all that a built page starts with, and answers the names of the page's scripts, that one first.
 * Angular's bundler cuts a file for each set of features that share some code, also where the page has that code
 * from its start: dozens of small files, which compress badly and are found one through the other.
 *
 * `NG_BUILD_OPTIMIZE_CHUNKS=1 ng build` makes one script too, of the same size, but a start with it costs the main
 * thread a tenth to a fifth more: it has no hint to compile at once, and with that one added it was still no faster.
 */
export async function joinScripts(page) {
  const folder = path.dirname(page);
  const markup = fs.readFileSync(page, 'utf8');
  const [, entry] = ENTRY.exec(markup);

  const bundle = await rollup({ input: path.join(folder, entry), preserveEntrySignatures: false, treeshake: false });
  const { output } = await bundle.write({
    dir: folder,
    entryFileNames: 'start-[hash].js',
    chunkFileNames: 'part-[hash].js',
    hashCharacters: 'hex',
    plugins: [minify],
  });
  bundle.watchFiles.forEach((piece) => fs.rmSync(piece));
  await bundle.close();

  const [start] = output;
  fs.writeFileSync(page, markup.replace(PRELOADS, '').replace(entry, start.fileName));
  return output.map(({ fileName }) => fileName);
}
