/*
 * Pins down which source a feature's texts come from: the host's answer, a shipped file or an
 * answer received earlier. Each test gets a new fake host and loader, and the titles differ by
 * source, so that a single title tells which one won. Some tests ask the loader directly, others
 * go through the resolves of `resolveTexts`, which need an injection context. What the host is
 * told to do holds for the requests after it, so the order of steps within a test matters.
 */
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { Preparing } from '@navigation/state';
import { FakeHost } from '@testing/fakeHost';
import { settled } from '@testing/fakeShell';
import { shipFiles } from '@testing/shippedFiles';
import { sharedArguments, textsWithGlobals } from '../resolveTexts';
import { PropertiesLoaderService } from './PropertiesLoaderService';

describe('the texts of a feature', () => {
  const shipped: Record<string, object> = {
    'features/core/data/arguments-text.json': {},
    'home/text.json': { Title: 'Home', Only: 'English' },
    'home/text_fr.json': { Title: 'Accueil' },
    'help/text.json': { Title: 'Help' },
    'ask/text.json': { Message: 'Leave?', Title: 'Confirm', Buttons: 'No, Yes' },
  };
  let host: FakeHost;
  let loader: PropertiesLoaderService;

  beforeEach(() => {
    host = new FakeHost();
    TestBed.configureTestingModule({ providers: [host.provider] });
    loader = TestBed.inject(PropertiesLoaderService);
    shipFiles((path) => shipped[path]);
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it.each([
    ['en-CA', 'home/text', 'Home'],
    ['fr-CA', 'home/text', 'Accueil'],
    ['fr', 'help/text', 'Help'],
    ['de', 'home/text', 'Home'],
    ['', 'home/text', 'Home'],
  ])('in the language "%s" come from the files of %s when the host fails', async (language, file, title) => {
    vi.spyOn(navigator, 'language', 'get').mockReturnValue(language);
    host.refuses('appProperties.get', 503);
    expect((await loader.getProperties(file, { feature: 'Home' })).get('Title')).toBe(title);
    expect((await loader.getProperties(file)).get('Title')).toBe(title);
    // Two calls, one request: the call without a feature goes straight to the shipped file.
    expect(host.requests()).toHaveLength(1);
  });

  it('come from the host, which is asked for all keys or some', async () => {
    host.answers('appProperties.get', { keyValue: { Title: "The host's" } });
    expect((await loader.getProperties('home/text', { feature: 'Home' }))._data).toEqual({ Title: "The host's" });
    await loader.getProperties('home/text', { feature: 'Home', key: ['a', 'b'] });
    expect(host.asked.map(([, params]) => params)).toEqual([
      { query: { key: '', feature: 'Home' } },
      { query: { key: 'a,b', feature: 'Home' } },
    ]);
  });

  it('are none when the host has none, or when nothing ships behind it', async () => {
    // An object without `keyValue` counts as an answer with no texts, so the file's Home must not
    // appear. The malformed answers tested further down do fall back to the file.
    host.answers('appProperties.get', {});
    expect((await loader.getProperties('home/text', { feature: 'Home' }))._data).toEqual({});
    host.refuses('appProperties.get', 500);
    expect((await loader.getProperties('', { feature: 'Home' }))._data).toEqual({});
  });

  it('go over those that all features share', async () => {
    const shared = new Properties({ Title: 'Shared', Phone: '604' });
    expect((await loader.getPropertiesWithGlobalArguments('home/text', shared))._data).toEqual({
      Title: 'Home',
      Only: 'English',
      Phone: '604',
    });
    // The merge must build a new object, because other features go on reading the shared one.
    expect(shared.get('Title')).toBe('Shared');
  });

  it.each([null, [], { keyValue: 'none' }])('come from the file when the host answers %j', async (answer) => {
    host.answers('appProperties.get', answer);
    expect((await loader.getProperties('home/text', { feature: 'Home' })).get('Title')).toBe('Home');
  });

  it('come from the file when the host has not answered after four seconds, and are its own once it has', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    // The texts are asked for before the clock moves and awaited after it. Awaiting them first
    // would hang, as the faked timeout fires only when the clock is advanced.
    const titleAfter = async (ms: number, ask: 'getProperties' | 'getLatestProperties' = 'getProperties') => {
      const texts = loader[ask]('home/text', { feature: 'Home' });
      await vi.advanceTimersByTimeAsync(ms);
      return (await texts).get('Title');
    };
    const answerFirst = host.answersLater('appProperties.get');
    expect(await titleAfter(4000)).toBe('Home');
    const answerNext = host.answersLater('appProperties.get');
    expect(await titleAfter(4000)).toBe('Home');
    // The later request is answered first. The older answer that follows must not replace it, so
    // both reads below expect Newest.
    answerNext({ keyValue: { Title: 'Newest' } });
    await vi.advanceTimersByTimeAsync(0);
    answerFirst({ keyValue: { Title: 'Older' } });
    await vi.advanceTimersByTimeAsync(0);

    host.neverAnswers('appProperties.get');
    expect(await titleAfter(0, 'getLatestProperties')).toBe('Newest');
    expect(await titleAfter(4000)).toBe('Newest');
  });

  it('name what all features share as the host sent it last, also after the app’s start', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const answer = host.answersLater('appProperties.get');
    // The host stays silent for four seconds, so this settles with the shipped arguments, which
    // are empty. The Phone expected at the end can therefore come only from the late answer, by
    // way of `lastRead`.
    const atStart = TestBed.runInInjectionContext(sharedArguments);
    await vi.advanceTimersByTimeAsync(4000);
    const frame = { above: () => atStart } as unknown as Preparing;
    answer({ keyValue: { Phone: '604' } });
    await vi.advanceTimersByTimeAsync(0);
    host.refuses('appProperties.get', 503);
    const texts = await TestBed.runInInjectionContext(() => textsWithGlobals('home/text', 'Home')(frame));
    expect(texts._data).toMatchObject({ Title: 'Home', Phone: '604' });
  });

  it('open a screen at once the second time, once they came from the host, and stay its own while it fails', async () => {
    const resolve = textsWithGlobals('home/text', 'Home');
    const frame = { above: () => Promise.resolve(new Properties({ Title: 'Shared', Phone: '604' })) };
    const open = async () => {
      const texts = await TestBed.runInInjectionContext(() => resolve(frame as unknown as Preparing));
      await settled();
      return texts._data;
    };
    host.refuses('appProperties.get', 503);
    expect(await open()).toMatchObject({ Title: 'Home' });

    host.answers('appProperties.get', { keyValue: { Title: 'First' } });
    // Title is the feature's own, laid over Shared, while Phone shows through from the shared
    // texts. The file's Only is absent: an answer of the host replaces the file as a whole.
    expect(await open()).toEqual({ Title: 'First', Phone: '604' });

    const answer = host.answersLater('appProperties.get');
    // The host has not answered yet, and still the screen opens with First. Second arrives
    // afterwards and serves the next opening.
    expect(await open()).toMatchObject({ Title: 'First' });
    answer({ keyValue: { Title: 'Second' } });
    await settled();

    host.refuses('appProperties.get', 503);
    // A request that fails must leave the kept answer alone, so the last opening shows Second and
    // not the file's Home.
    await loader.getProperties('home/text', { feature: 'Home' });
    expect(await open()).toMatchObject({ Title: 'Second' });
  });

  it('of a question are whole, whatever the host leaves out', async () => {
    host.answers('appProperties.get', { keyValue: { Message: 'Of the host', Buttons: '' } });
    const texts = await loader.getPropertiesAtOnce('ask/text', { feature: 'Ask' });
    // Here host and file are combined key by key: Message stays the host's, and Title, which it
    // did not send, comes from the file.
    expect(texts._data).toEqual({ Message: 'Of the host', Title: 'Confirm', Buttons: 'No, Yes' });
  });

  it('cannot be had without any file', async () => {
    await expect(loader.getProperties('gone/text')).rejects.toThrow('404');
  });
});
