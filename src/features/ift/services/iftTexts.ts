/*
 * Gathers the wording of the transfer screen, taking the host's text for each entry and the
 * shipped one where the host has none.
 */
import { Properties } from '@common/properties';

/** The shipped file has keys of its own for what the host's texts call otherwise. */
export function iftTexts(texts: Properties) {
  const either = (hostKey: string, shippedKey: string): string =>
    texts.getWithDefault(hostKey, undefined, texts.getText(shippedKey));
  const creditUnion = texts.getText('Global.CreditUnion.Label') || 'your credit union';
  // The name is given through a function because `replaceAll` would expand patterns such as `$&`
  // in a plain string.
  const named = (markup: string): string => markup.replaceAll('{0}', () => creditUnion);
  return {
    title: either('title', 'ift.title'),
    introduction: named(either('introduction.text', 'ift.introduction')),
    link: either('app.link.text', 'ift.introductionAccept'),
    agreement: named(either('agreement.text', 'ift.agreementText')),
    accept: either('agreement.accept.text', 'ift.agreementAccept'),
    decline: either('agreement.decline.text', 'ift.agreementDecline'),
    error: either('app.error.text', 'ift.errorText'),
  };
}
