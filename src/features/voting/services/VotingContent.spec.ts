/*
 * Runs getContent and getProfile against a stub of HostHttp that holds just the methods a case
 * needs. A page is cut down to the inner markup of one element, and a rejected request becomes a
 * fixed sentence with a reason after it.
 */
import { TestBed } from '@angular/core/testing';
import { HostHttp } from '@core/services/hostHttp';
import { VotingContent } from './VotingContent';

function contentWith(http: Partial<HostHttp>): VotingContent {
  TestBed.configureTestingModule({ providers: [{ provide: HostHttp, useValue: http }] });
  return TestBed.inject(VotingContent);
}

describe('a page of the election', () => {
  // The third row has its element behind the closing body tag, where everything is cut off before
  // parsing, so nothing is found.
  it.each([
    ['<BODY id="x"><nav>Menu</nav><div class="a onlinevoting"><b>Hi</b></div></BODY>', '<b>Hi</b>'],
    ['<div class="onlinevoting">No</div><div class="Popup"><p id="mainContent">Yes</p></div>', 'Yes'],
    ['<body></body><div class="onlinevoting">After the end</div>', 'The content is not available.'],
    ['<h1>Guest Wi-Fi</h1>', 'The content is not available.'],
  ])('%s shows %s', async (page, shown) => {
    expect(await contentWith({ getPage: async () => page }).getContent('')).toBe(shown);
  });

  it.each([
    [404, '404 Nope', 'Not Found.'],
    [0, '000 No answer', 'Not Found.'],
    [500, '500 <b>Broken', '&lt;b&gt;Broken'],
  ])('that fails with %i says why', async (__status, error, reason) => {
    const content = contentWith({ getPage: () => Promise.reject({ __status, error }) });
    expect(await content.getContent('')).toBe(`The content is not available. ${reason}`);
  });

  it('is asked for without a token when none is to be had', async () => {
    const getPage = vi.fn(async () => '');
    await contentWith({ getPage, getToken: () => Promise.reject({ __status: 500 }) }).getProfile('profile');
    // toHaveBeenCalledWith ignores properties that are undefined, so the query { token: undefined
    // } matches {}.
    expect(getPage).toHaveBeenCalledWith('profile', {});
  });
});
