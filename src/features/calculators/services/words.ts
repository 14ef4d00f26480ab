import { withFrench } from '@common/spoken';

const words = withFrench({
  '%1 year': '%1 an',
  '%1 years': '%1 ans',
  'Some payments are higher, since the yearly minimum asks for it: from %1 to %2.':
    'Certains versements sont plus élevés, car le minimum annuel l’exige\u00a0: de %1 à %2.',
  'The last one takes what is left: %1.': 'Le dernier comprend tout ce qui reste\u00a0: %1.',
});

/** One of the few sentences that no text store holds, with its figures. */
export function said(sentence: Parameters<typeof words>[0], ...figures: (string | number)[]): string {
  return figures.reduce<string>((text, figure, i) => text.replace(`%${i + 1}`, () => String(figure)), words(sentence));
}
