/*
 * Compares texts before and after the pipe, with a fixed host address. Besides the paths that are
 * rewritten, the rows hold near misses and values other than strings, which must come back
 * unchanged.
 */
import { AppConfig, NUV } from '@nuv';
import { ZqRelativeUrl } from './zqRelativeUrl';

beforeEach(() => (NUV.AppConfig = { apiBase: 'https://bank.example' } as AppConfig));

it.each([
  [
    '<a href="/OnlineBanking/A"><img src="/m/b.png"></a><a href="/SharedContent/c">',
    '<a href="https://bank.example/OnlineBanking/A"><img src="https://bank.example/m/b.png"></a><a href="https://bank.example/SharedContent/c">',
  ],
  [String.raw`<a href=\"/m/b\">`, String.raw`<a href=\"https://bank.example/m/b\">`],
  ['<a href="/host/www.union.com/OnlineBanking/A">', '<a href="https://bank.example/OnlineBanking/A">'],
  ['<a href="/host/www.union.org/A">\n.com', '<a href="/host/www.union.org/A">\n.com'],
  [
    `<a href='/m/b'> <a HREF="/m/b"> <a\thref="/m/b"> <a href="/money/b"> <a href="https://x.example/m/b"> /m/b`,
    `<a href='/m/b'> <a HREF="/m/b"> <a\thref="/m/b"> <a href="/money/b"> <a href="https://x.example/m/b"> /m/b`,
  ],
  [undefined, undefined],
  [7, 7],
])('points %s at the host', (text, shown) => {
  expect(new ZqRelativeUrl().transform<unknown>(text)).toBe(shown);
});
