/*
 * Runs flat, dotted host texts through both steps, the key tree and the modal's contents, and
 * checks the order of the result and when there is none.
 */
import { modalDataFromProperties, modalFrom } from './modalData';

const footer = { 'Modal.footerBtn.accept.label': 'Yes', 'Modal.footerBtn.decline.label': 'No' };
const slide = (key: string) => ({
  [`Modal.carousel.${key}.imageUrl`]: `/${key}.png`,
  [`Modal.carousel.${key}.imageName`]: key,
});
const build = (texts: object) => modalFrom(modalDataFromProperties({ ...texts }), 'https://host.example');

describe('the marketing modal', () => {
  it('shows numbered pictures in their order, the others after them as they come', () => {
    const modal = build({
      ...slide('b'),
      ...slide('10'),
      ...slide('a'),
      ...slide('2'),
      ...slide('__proto__'),
      ...footer,
    });
    // Whole-number keys ascend, so 2 precedes 10 although it was given later. The groups have no
    // prototype, so "__proto__" is a key like the others.
    expect(modal?.slides.map(({ imageName }) => imageName)).toEqual(['2', '10', 'b', 'a', '__proto__']);
    expect(modal?.slides[0].imageUrl).toBe('https://host.example/2.png');
    expect(modal?.buttons.map(({ label, click }) => [label, click])).toEqual([
      ['No', 'decline()'],
      ['Yes', 'accept()'],
    ]);
  });

  it('is not built from half of its texts', () => {
    expect(build({ ...slide('1'), 'Modal.footerBtn.accept.label': 'Yes' })).toBeUndefined();
    // The text at "Modal.carousel" comes first and leaves the slide's keys no place, so there is
    // no carousel group.
    expect(build({ 'Modal.carousel': 'text', ...slide('1'), ...footer })).toBeUndefined();
    expect(build({ Title: 'Home' })).toBeUndefined();
  });
});
