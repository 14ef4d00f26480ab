import { Injectable, inject } from '@angular/core';
import { askOnce } from '@common/askOnce';
import { atMost } from '@common/atMost';
import { Properties } from '@common/properties';
import { anything, dictionary, optional, record } from '@common/shape';
import { readShipped } from '@common/shippedFile';
import { signInTest } from '@common/signInPeriod';
import { SdkAdapter } from './sdkAdapter';

export interface LoadParameters {
  /** The host's name of the feature whose texts are wanted. */
  feature: string;
  /** The keys wanted; without any, all of the feature. */
  key?: string | string[];
}

type Data = Record<string, unknown>;

interface Read {
  readonly data: Data;
  /** The shipped file stood in for the host. */
  readonly isStandIn: boolean;
  /** Nobody has signed in or out since; the host may write otherwise for somebody else. */
  readonly isCurrent: () => boolean;
  readonly askedAt: number;
}

/** No screen opens without its texts, so the host has less time for them than for other reads. */
export const TEXTS_LIMIT_MS = 4000;

const keyValue = dictionary(anything);
const appProperties = record({ keyValue: optional(keyValue, {}) });

/** Loads a feature's texts and settings: from the host, or else from the file that ships with the app. */
@Injectable({ providedIn: 'root' })
export class PropertiesLoaderService {
  private readonly $sdkAdapter = inject(SdkAdapter);
  /** The texts as they were read last. */
  private readonly read = new Map<string, Read>();
  /** An answer is shared for as long as it may come in time. After that the question goes out anew, and either may answer. */
  private readonly askHost = askOnce(async (key: string, feature: string) => {
    const answer = this.$sdkAdapter.callSDKGet('appProperties', { query: { key, feature } }).then(appProperties);
    await atMost(TEXTS_LIMIT_MS, answer);
    return { answer };
  });

  /** `file` is the shipped file's path without its ending, such as "features/home/data/home-text". */
  async getProperties(file: string, parameters?: LoadParameters): Promise<Properties> {
    const { data, isStandIn } = await this.load(file, parameters);
    return new Properties(data, isStandIn);
  }

  /** For words that only the host has: it is asked again where others stand in for its own. Fails with the host. */
  async getHostProperties(texts: Properties, feature: string): Promise<Properties> {
    const own = texts.isStandIn ? await this.getProperties('', { feature }) : texts;
    if (own.isStandIn) throw new Error('The host has not answered');
    return own;
  }

  /**
   * For a screen to which members often return: the texts as they were read last, while the host's newest come for the next time.
   * It does wait for them after a sign-in or sign-out, when the device speaks another language since, and as long as the
   * host has failed: the shipped settings may allow less than the credit union does, or more.
   */
  async getLatestProperties(file: string, parameters?: LoadParameters): Promise<Properties> {
    const last = this.read.get(nameOf(file, parameters));
    if (!last?.isCurrent() || last.isStandIn) return this.getProperties(file, parameters);
    // The screen has its texts; a failure only means that it gets the same ones next time.
    if (parameters) this.load(file, parameters).catch(() => undefined);
    return new Properties(last.data);
  }

  /**
   * For a question that must not keep the member waiting: the words as they were read last, and from the host only where they never were.
   * Those that the host leaves out or empty are the shipped ones: shells name buttons without a label themselves, and not by what they do.
   */
  async getPropertiesAtOnce(file: string, parameters: LoadParameters): Promise<Properties> {
    const data = this.read.get(nameOf(file, parameters))?.data ?? (await this.load(file, parameters)).data;
    const shipped = await shippedFile(file).catch(() => ({}));
    const words = Object.entries(data).filter(([, word]) => word);
    return new Properties({ ...shipped, ...Object.fromEntries(words) });
  }

  /** As `getProperties`, over texts that all features share. */
  async getPropertiesWithGlobalArguments(
    file: string,
    globals: Properties | Data,
    parameters?: LoadParameters,
  ): Promise<Properties> {
    const shared = globals instanceof Properties ? globals._data : globals;
    return new Properties({ ...shared, ...(await this.load(file, parameters)).data });
  }

  /** What the host itself says, however late. It fails when the host does. */
  async fromHost({ key = '', feature }: LoadParameters): Promise<Data> {
    const { answer } = await this.askHost([key].flat().join(','), feature);
    return (await answer).keyValue;
  }

  /** As they were read last, without asking anybody: for what was given out before the host's late answer came. */
  lastRead(file: string, feature: string): Properties | undefined {
    const last = this.read.get(nameOf(file, { feature }));
    return last && new Properties(last.data);
  }

  /** When the host fails or is late, the shipped file stands in, and nothing is reported. A late answer counts from then on. */
  private async load(file: string, parameters?: LoadParameters): Promise<Read> {
    const name = nameOf(file, parameters);
    const isCurrent = signInTest();
    const askedAt = Date.now();
    const keep = (data: Data, isStandIn: boolean): Read => this.keep(name, { data, isStandIn, isCurrent, askedAt });
    const fromHost = parameters && this.fromHost(parameters).then((data) => keep(data, false));
    const inTime = fromHost && (await atMost(TEXTS_LIMIT_MS, fromHost).catch(() => undefined));
    return inTime ?? keep(file ? await shippedFile(file) : {}, !!parameters);
  }

  /** Gives the better of what was read now and before: the host's own goes before the shipped file, and its newest before the rest. */
  private keep(name: string, read: Read): Read {
    const last = this.read.get(name);
    if (last?.isCurrent()) {
      const isOlder = read.isStandIn || read.askedAt < last.askedAt;
      if (!read.isCurrent() || (!last.isStandIn && isOlder)) return last;
    }
    this.read.set(name, read);
    return read;
  }
}

function nameOf(file: string, parameters?: LoadParameters): string {
  return [navigator.language, file, parameters?.feature, parameters?.key].join('\n');
}

async function shippedFile(file: string): Promise<Data> {
  const language = (navigator.language || 'en').slice(0, 2);
  if (language === 'en') return readData(`${file}.json`);
  return readData(`${file}_${language}.json`).catch(() => readData(`${file}.json`));
}

function readData(path: string): Promise<Data> {
  return readShipped(path).then(keyValue);
}
