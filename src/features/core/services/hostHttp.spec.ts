/*
 * Drives the host reads against a stubbed `fetch`, so each test sees both the request that goes
 * out and what becomes of the answer. Failures pass through `refusalOf`, which lets the tests
 * compare plain fields such as the status.
 */
import { TestBed } from '@angular/core/testing';
import { list, record, text } from '@common/shape';
import { NUV } from '@nuv';
import { HostHttp, onHost } from './hostHttp';
import { pendingSignOut } from './pendingSignOut';
import { refusalOf } from './refusal';

describe('a read beside the SDK', () => {
  const fetched = vi.fn<(address: string, options: RequestInit) => Promise<Response>>();
  let http: HostHttp;

  beforeEach(() => {
    NUV.AppConfig = { ...NUV.AppConfig, apiBase: 'https://host.example' };
    vi.stubGlobal('fetch', fetched.mockReset());
    http = TestBed.inject(HostHttp);
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('carries the cookies, a new token, and the fields that have a value', async () => {
    // The answers are queued in the order of the calls: the token's first, then the cards'. The
    // null `holder` drops out of the address, the empty `period` stays, and the & in the id
    // becomes %26.
    fetched.mockResolvedValueOnce(Response.json({ token: 'T' })).mockResolvedValueOnce(Response.json([1]));
    expect(await http.getJsonOfMember(onHost('/cards'), { id: 'a&b', holder: null, period: '' })).toEqual([1]);
    expect(fetched.mock.calls).toMatchObject([
      ['https://host.example/rest/public/Login/token', { credentials: 'include' }],
      ['https://host.example/cards?id=a%26b&period=', { credentials: 'include', headers: { 'X-Nuv-LoginToken': 'T' } }],
    ]);
  });

  it('tells where its answer does not fit, and nothing of the query', async () => {
    fetched.mockResolvedValue(Response.json([{ name: null }]));
    const cards = await http.getJson(onHost('/cards'), { accountId: 'secret' });
    // The read itself succeeds; the misfit shows only when the shape is applied. The pattern ends
    // at the field, so no query can follow the path.
    expect(() => list(record({ name: text }))(cards)).toThrow(
      expect.objectContaining({ error: expect.stringMatching(/: \/cards\.0\.name$/) as string }),
    );
  });

  it('takes no token from a session that the member has left', async () => {
    pendingSignOut.mark();
    // An answer stands ready, so the 401 can come only from the mark.
    fetched.mockResolvedValue(Response.json({ token: 'T' }));
    expect(await http.getToken().catch(refusalOf)).toMatchObject({ status: 401 });
    expect(fetched).not.toHaveBeenCalled();
  });

  it.each<[what: string, answer: Response, refusal: object]>([
    [
      'a page that is not there',
      new Response('<html>', { status: 404, statusText: 'Not Found' }),
      { status: 404, statusText: 'Not Found', errorCodes: [], messages: [] },
    ],
    [
      'reasons',
      Response.json({ errorCodes: [301], errorMessage: 'No.' }, { status: 500 }),
      { status: 500, errorCodes: ['301'], errorMessage: 'No.' },
    ],
    ['a list of texts', Response.json(['A', 'B'], { status: 400 }), { status: 400, messages: ['A', 'B'] }],
    ['an empty page', new Response('', { headers: { 'Content-Type': 'text/html' } }), { status: 0 }],
  ])('fails for %s', async (_, answer, refusal) => {
    fetched.mockResolvedValue(answer);
    expect(await http.getJson(onHost('/cards')).catch(refusalOf)).toMatchObject(refusal);
  });

  // 0xE9 is é in both single-byte sets, and 0xC3 0xA9 is é in UTF-8. With no charset named, UTF-8
  // is tried, yet a lone 0xE9 is not valid there and still has to read as é. A form's
  // `accept-charset` says nothing about the page itself, and an unknown name must not make the
  // read fail.
  it.each([
    ['text/html; charset=ISO-8859-1', '', [0xe9]],
    ['text/html', '<meta charset="windows-1252">', [0xe9]],
    ['text/html', '', [0xc3, 0xa9]],
    ['text/html', '', [0xe9]],
    ['text/html', '<form accept-charset="windows-1252">', [0xc3, 0xa9]],
    ['text/html; charset=nonsense', '', [0xc3, 0xa9]],
  ])('reads the accents of a page that comes as %s %s', async (type, head, accent) => {
    const bytes = Uint8Array.from([...new TextEncoder().encode(head), ...accent]);
    fetched.mockResolvedValue(new Response(bytes, { headers: { 'Content-Type': type } }));
    expect(await http.getPage(onHost('/profile'))).toBe(`${head}é`);
  });

  it('gives its connection up after 20 seconds', async () => {
    vi.useFakeTimers();
    // This `fetch` settles only when its signal aborts, so the refusal can come from nothing but
    // the time limit.
    fetched.mockImplementation((_, { signal }) => new Promise((_, fail) => signal?.addEventListener('abort', fail)));
    const read = http.getPage(onHost('/profile')).catch(refusalOf);
    await vi.advanceTimersByTimeAsync(20_000);
    expect(await read).toMatchObject({ status: 0 });
  });
});
