import { Injectable, inject } from '@angular/core';
import { askOnce } from '@common/askOnce';
import { Properties } from '@common/properties';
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
  readonly texts: Properties;
  /** Nobody has signed in or out since; the host may write otherwise for somebody else. */
  readonly isCurrent: () => boolean;
}

/** Loads a feature's texts and settings: from the host, or else from the file that ships with the app. */
@Injectable({ providedIn: 'root' })
export class PropertiesLoaderService {
  private readonly $sdkAdapter = inject(SdkAdapter);
  /** The texts as they were read last, by the device's language and file. */
  private readonly read = new Map<string, Read>();
  private readonly askHost = askOnce((key: string, feature: string) =>
    this.$sdkAdapter.callSDKGet<{ keyValue?: Data }>('appProperties', { query: { key, feature } }),
  );

  /** `file` is the shipped file's path without its ending, such as "features/home/data/home-text". */
  async getProperties(file: string, parameters?: LoadParameters): Promise<Properties> {
    const isCurrent = signInTest();
    const texts = new Properties(await this.load(file, parameters));
    if (!parameters?.key) this.read.set(navigator.language + file, { texts, isCurrent });
    return texts;
  }

  /**
   * For a screen to which members often return: the texts as they were read last, while the host's newest come for the next time.
   * It does wait for them after a sign-in or sign-out, or when the device speaks another language since.
   */
  async getLatestProperties(file: string, parameters: LoadParameters): Promise<Properties> {
    const last = this.read.get(navigator.language + file);
    const newest = this.getProperties(file, parameters);
    if (!last?.isCurrent()) return newest;
    newest.catch(() => undefined);
    return last.texts;
  }

  /** For a question that must not keep the member waiting: the words as they were read last, and from the host only where they never were. */
  async getPropertiesAtOnce(file: string, parameters: LoadParameters): Promise<Properties> {
    return this.read.get(navigator.language + file)?.texts ?? this.getProperties(file, parameters);
  }

  /** As `getProperties`, over texts that all features share. */
  async getPropertiesWithGlobalArguments(
    file: string,
    globals: Properties | Data,
    parameters?: LoadParameters,
  ): Promise<Properties> {
    const shared = globals instanceof Properties ? globals._data : globals;
    return new Properties({ ...shared, ...(await this.load(file, parameters)) });
  }

  private async load(file: string, parameters?: LoadParameters): Promise<Data | undefined> {
    if (!parameters) return shippedFile(file);
    try {
      return (await this.askHost([parameters.key ?? ''].flat().join(','), parameters.feature)).keyValue;
    } catch {
      return file ? shippedFile(file) : {};
    }
  }
}

async function shippedFile(file: string): Promise<Data> {
  const language = (navigator.language || 'en').slice(0, 2);
  if (language === 'en') return readJson(`${file}.json`);
  return readJson(`${file}_${language}.json`).catch(() => readJson(`${file}.json`));
}

async function readJson(path: string): Promise<Data> {
  const response = await fetch(path);
  if (!response.ok) throw new Error(`${path}: ${response.status}`);
  return (await response.json()) as Data;
}
