/*
 * Renders the carousel with sample pictures, presses its buttons and reads back what the page then
 * offers. The first test walks through three pictures and past the last one; the second turns on
 * the optional box and button after the first rendering and records the outputs they cause.
 */
import { Rendered, rendered } from '@testing/rendered';
import { ZqMTutorialCarousel } from './zqMTutorialCarousel';

describe('the tutorial carousel', () => {
  const images = (...names: string[]): object[] =>
    names.map((imageName) => ({ imageName, imageUrl: `img/${imageName}.png` }));
  const strings = { nextButtonLabel: 'Next', previousButtonLabel: 'Previous' };
  // Titles of the round buttons that the tab key can reach. A button with tabindex -1 does not
  // count, which is how Previous is missing at the first picture and Next at the last.
  const reachable = (carousel: Rendered<ZqMTutorialCarousel>): (string | null)[] =>
    [...carousel.page.querySelectorAll('.round:not([tabindex="-1"])')].map((button) => button.getAttribute('title'));

  it('moves one picture at a time and tells where it is', async () => {
    const carousel = await rendered(ZqMTutorialCarousel, { tutorialImages: images('Lock', 'Block', 'Save'), strings });
    const progress = carousel.find('[role=progressbar]');
    const place = (): unknown[] => [
      progress.getAttribute('aria-valuenow'),
      progress.getAttribute('aria-valuetext'),
      reachable(carousel),
    ];
    expect(place()).toEqual(['1', 'Lock', ['Next']]);
    await carousel.tap('[title=Next]');
    expect(place()).toEqual(['2', 'Block', ['Previous', 'Next']]);
    expect(document.activeElement).toBe(progress);
    await carousel.tap('[title=Next]');
    // The third picture is the last, so this further tap must leave the place at 3.
    await carousel.tap('[title=Next]');
    expect(place()).toEqual(['3', 'Save', ['Previous']]);
  });

  it('offers to skip it next time and to start, where the screen asks for that', async () => {
    const carousel = await rendered(ZqMTutorialCarousel, { tutorialImages: images('Lock'), strings });
    expect(carousel.page.querySelector('input, .main')).toBeNull();
    expect(carousel.find('.dots').hidden).toBe(true);

    const done: unknown[] = [];
    // The output carries no value, so the listener reads the model at the moment of the event. It
    // finds the new value there because optOut sets the model before it emits.
    carousel.fixture.componentInstance.setTutorialOptOut.subscribe(() =>
      done.push(carousel.fixture.componentInstance.tutorialOptOut()),
    );
    carousel.fixture.componentInstance.getStarted.subscribe(() => done.push('started'));
    carousel.fixture.componentRef.setInput('tutorialOptOut', { value: false });
    carousel.fixture.componentRef.setInput('tutorialBtn', { label: 'Get started' });
    await carousel.fixture.whenStable();
    await carousel.tap('input');
    await carousel.tap('button.main');
    expect(done).toEqual([{ value: true }, 'started']);
  });
});
