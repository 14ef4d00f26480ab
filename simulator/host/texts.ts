import { readFile } from 'node:fs/promises';
import { refusal } from './answer';
import { Methods } from './method';
import { Visit } from './visit';

export type Texts = Record<string, unknown>;

export interface TextSource {
  /** Files that also ship with the app, below `src/features`. */
  readonly files?: readonly string[];
  /** What only the host knows, or words otherwise than the files do. */
  readonly own?: (visit: Visit, shipped: Texts) => Texts;
}

/** For a feature without a source the host has no texts, and the app takes those that ship with it. */
export function textMethods(sources: Readonly<Record<string, TextSource>>): Methods {
  return {
    appProperties: {
      get: async (visit, { feature, key }) => {
        const source = sources[String(feature)];
        if (!source) throw refusal(404);
        const files = await Promise.all((source.files ?? []).map((file) => shippedTexts(file, visit.language)));
        const shipped = Object.assign({}, ...files) as Texts;
        const texts = { ...shipped, ...source.own?.(visit, shipped) };
        return { keyValue: key ? only(String(key).split(','), texts) : texts };
      },
    },
  };
}

function only(keys: readonly string[], texts: Texts): Texts {
  return Object.fromEntries(keys.filter((name) => name in texts).map((name) => [name, texts[name]]));
}

/** The texts of a file that ships with the app; what has no French text stays English. */
export async function shippedTexts(file: string, language: Visit['language']): Promise<Texts> {
  const english = await readTexts(`${file}.json`);
  return language === 'fr' ? { ...english, ...(await readTexts(`${file}_fr.json`).catch(() => ({}))) } : english;
}

async function readTexts(file: string): Promise<Texts> {
  return JSON.parse(await readFile(`src/features/${file}`, 'utf8')) as Texts;
}
