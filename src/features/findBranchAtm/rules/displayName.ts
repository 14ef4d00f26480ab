import { Properties } from '@common/properties';

/** A name as it is, or the key under which the finder's texts hold it. */
export type DisplayName = { readonly text: string } | { readonly key: string };

export function nameText(name: DisplayName, texts: Properties): string {
  return 'text' in name ? name.text : texts.getText(name.key);
}
