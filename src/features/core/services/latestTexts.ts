import { inject } from '@angular/core';
import { Properties } from '@common/properties';
import { signInTest } from '@common/signInPeriod';
import { PropertiesLoaderService } from './PropertiesLoaderService';

/**
 * Resolves a screen's texts: those of the visit before, while the host's newest come for the next one, so that no way back to the screen waits for them.
 * It does wait after a sign-in or sign-out, or when the device speaks another language since: the host may then write otherwise.
 */
export function latestTexts(file: string, feature: string): () => Promise<Properties> {
  let latest: { readonly texts: Properties; readonly stillFit: () => boolean } | undefined;
  return async () => {
    const stillFit = sameReader();
    const newest = inject(PropertiesLoaderService)
      .getProperties(file, { feature })
      .then((texts) => (latest = { texts, stillFit }));
    if (!latest?.stillFit()) return (await newest).texts;
    newest.catch(() => undefined);
    return latest.texts;
  };
}

function sameReader(): () => boolean {
  const stillSameSignIn = signInTest();
  const { language } = navigator;
  return () => stillSameSignIn() && navigator.language === language;
}
