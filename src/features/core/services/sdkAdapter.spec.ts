/*
 * Pins how the base adapter turns calls into operations of the host, where home's icons come from
 * on each platform, and how long requests wait or are tried again. The fake host answers, refuses
 * or stays silent for each operation and keeps what it was asked. Tests about time use fake
 * timers, so they can state the exact millisecond at which a request settles.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { throwError } from 'rxjs';
import { SdkAdapter } from './sdkAdapter';

/**
 * Proves that a request settles at `ms` and not before. With 1500, the clock goes to 1499, where
 * the ready "waits" must win the race, and then one further. The outcome stands first in the race,
 * so it wins once it is there. A refusal is returned as a value, not thrown. The caller must have
 * faked the timers.
 */
async function settledAfter(ms: number, request: Promise<unknown>): Promise<unknown> {
  const outcome = request.catch((error: unknown) => error);
  await vi.advanceTimersByTimeAsync(ms - 1);
  expect(await Promise.race([outcome, Promise.resolve('waits')])).toBe('waits');
  await vi.advanceTimersByTimeAsync(1);
  return Promise.race([outcome, Promise.resolve('waits')]);
}

describe('a request to the host', () => {
  let host: FakeHost;
  let $sdkAdapter: SdkAdapter;

  beforeEach(() => {
    host = new FakeHost();
    TestBed.configureTestingModule({ providers: [host.provider] });
    $sdkAdapter = TestBed.inject(SdkAdapter);
  });

  it('goes out as the operation it names, and its refusal comes back unchanged', async () => {
    host.answers('logout.add', { done: true }).refuses('touchID.update', 430, { errorCodes: ['7'] });
    expect(await $sdkAdapter.repeatable.callSDKPost('logout')).toEqual({ done: true });
    await expect($sdkAdapter.repeatable.callSDKUpdate('touchID', { query: { deviceId: '1' } })).rejects.toEqual({
      __status: 430,
      body: { errorCodes: ['7'] },
      error: '430',
    });
    // Just the form in which these go out matters, so their outcomes are waited for and ignored.
    await Promise.allSettled([
      $sdkAdapter.callSDKGet('history'),
      $sdkAdapter.repeatable.callSDKDelete('history', { id: 1 }),
      $sdkAdapter.repeatable.callSDKGetInterfaceMethod('history', 'approve', { id: 2 }),
      $sdkAdapter.repeatable.callSDKGetInterfaceMethod('history', 'reject', '7', ''),
      $sdkAdapter.repeatable.callSDKGetInterfaceMethod('history', 'ping'),
    ]);
    // A delete goes out as `remove`, and a call without arguments still sends an empty object.
    // Several arguments keep their order, and an empty text among them is not dropped.
    expect(host.asked).toEqual([
      ['logout.add', {}],
      ['touchID.update', { query: { deviceId: '1' } }],
      ['history.get', {}],
      ['history.remove', { id: 1 }],
      ['history.approve', { id: 2 }],
      ['history.reject', '7', ''],
      ['history.ping', {}],
    ]);
  });

  describe("for home's icons", () => {
    const icons = (name: string) => [{ feature: name }];
    const ask = () => $sdkAdapter.callSDKGet('homePageSetup', { query: { appVersion: 12 } });

    it('goes to the host in a desktop browser', async () => {
      host.answers('homePageSetup.get', icons('new'));
      expect(await ask()).toEqual(icons('new'));
      expect(host.asked).toEqual([['homePageSetup.get', { query: { appVersion: 12 } }]]);
    });

    it('is answered by what the shell has fetched on Android, and by the host where that is nothing', async () => {
      // The shell reads this variable at each call, so emptying it later makes the same shell
      // offer nothing.
      let fetched = JSON.stringify(icons('fetched'));
      new FakeShell({ platform: 'Android' }).offers('AppConfig', {
        getPreloadableEndPointData: () => fetched,
      });
      host.answers('homePageSetup.get', icons('new'));
      expect(await ask()).toEqual(icons('fetched'));
      // The host must not be asked at all while the shell has the icons.
      expect(host.asked).toEqual([]);
      fetched = '';
      expect(await ask()).toEqual(icons('new'));
    });

    // Each row gives the copy the shell holds, what the host answers (`null` makes it refuse with
    // 503), what the caller gets, and the texts stored afterwards. In the first row the caller
    // gets "old" although the host has "new", which is stored for the next time.
    it.each<[when: string, copy: string, fresh: object | null, answer: unknown, stored: string[]]>([
      [
        'comes from the copy while the host has something new',
        JSON.stringify(icons('old')),
        icons('new'),
        icons('old'),
        [JSON.stringify(icons('new'))],
      ],
      ['stores nothing when the host has nothing new', JSON.stringify(icons('old')), icons('old'), icons('old'), []],
      ['comes from the copy while the host fails', JSON.stringify(icons('old')), null, icons('old'), []],
      ['waits for the host without a copy', '', icons('new'), icons('new'), [JSON.stringify(icons('new'))]],
      ['fails without a copy when the host fails', '', null, { __status: 503 }, []],
      [
        'fails with a broken copy, and mends it for the next time',
        '{',
        icons('new'),
        expect.stringContaining('JSON'),
        [JSON.stringify(icons('new'))],
      ],
    ])('%s on iOS', async (_, copy, fresh, answer, stored) => {
      const shell = new FakeShell({ platform: 'iOS' }).offers('AppConfig', {
        getData: () => copy,
        setData: () => undefined,
      });
      if (fresh) host.answers('homePageSetup.get', fresh);
      else host.refuses('homePageSetup.get', 503);
      const given: unknown = await ask().catch((error: unknown) => error);
      // The caller may have its answer from the copy before the host has answered, so storing is
      // given time to happen before it is checked.
      await settled();
      // A refusal carries more fields than the row names, so it is compared in part; icons and
      // texts are compared as they are. The check for an object comes first because `in` throws on
      // a text.
      expect(given).toEqual(
        typeof answer === 'object' && '__status' in answer! ? expect.objectContaining(answer) : answer,
      );
      // The text to be stored is the second argument of `setData`, hence the third item of the
      // record.
      expect(shell.heard.filter(([operation]) => operation === 'AppConfig.setData').map(([, , text]) => text)).toEqual(
        stored,
      );
    });
  });

  describe('that gets no answer', () => {
    beforeEach(() => {
      vi.useFakeTimers();
      for (const operation of ['get', 'add', 'update', 'remove', 'load']) host.neverAnswers(`bill.${operation}`);
    });
    afterEach(() => vi.useRealTimers());

    // `load` is asked for through `callSDKRead` here, which gives it the time limit of a read. The
    // write test below sends the same operation without one.
    it.each<[string, () => Promise<unknown>]>([
      ['a get', () => $sdkAdapter.callSDKGet('bill')],
      ['an interface method that reads', () => $sdkAdapter.callSDKRead('bill', 'load')],
      ['a read with new attempts', () => $sdkAdapter.callSDKWithRetry(() => $sdkAdapter.request('bill', 'get'))],
    ])('fails after 20 seconds as %s', async (_, read) => {
      expect(await settledAfter(20_000, read())).toMatchObject({ __status: 0 });
      await vi.runAllTimersAsync();
      // Running out of time is final: even the read with new attempts has gone out just once.
      expect(host.asked).toHaveLength(1);
    });

    // A write without an answer may still have been carried out, so a time limit or a second
    // sending could mislead the member or act twice.
    it('is neither given up nor repeated as a write', async () => {
      const settles = vi.fn();
      Promise.race([
        $sdkAdapter.repeatable.callSDKPost('bill'),
        $sdkAdapter.repeatable.callSDKUpdate('bill'),
        $sdkAdapter.repeatable.callSDKDelete('bill'),
        $sdkAdapter.repeatable.callSDKGetInterfaceMethod('bill', 'load'),
      ]).then(settles, settles);
      // Runs whatever timers there are, so a hidden limit or a planned repetition would show. Four
      // requests remain, one for each call.
      await vi.runAllTimersAsync();
      expect(settles).not.toHaveBeenCalled();
      expect(host.asked).toHaveLength(4);
    });
  });

  describe('with new attempts', () => {
    beforeEach(() => vi.useFakeTimers());
    afterEach(() => vi.useRealTimers());

    /** Fails a number of times, then answers with the number of the attempt. */
    function attempts(failures: number) {
      let count = 0;
      return {
        // The count goes up before it is compared: with 3 failures, attempts 1 to 3 are refused
        // and the fourth answers with 4.
        request: () => (++count > failures ? Promise.resolve(count) : Promise.reject(`failure ${count}`)),
        count: () => count,
      };
    }

    it('answers with the fourth one', async () => {
      const { request, count } = attempts(3);
      // Three pauses lie before the fourth attempt and take 1500 ms together.
      expect(await settledAfter(1500, $sdkAdapter.callSDKWithRetry(request))).toBe(4);
      expect(count()).toBe(4);
    });

    it('gives up after four failures', async () => {
      const { request, count } = attempts(9);
      // The fourth attempt fails at 1500 ms, as the test above shows, but the caller hears of it
      // at 2000: a pause follows the last failure too. The error is that of the last attempt, not
      // the first.
      expect(await settledAfter(2000, $sdkAdapter.callSDKWithRetry(request))).toBe('failure 4');
      expect(count()).toBe(4);
    });

    it('follows a policy of the caller', async () => {
      // The policy gets the error of the failed attempt, and what it returns decides how to go on.
      // An observable that throws ends the attempts with its own error. No timer is advanced here,
      // so this must happen without a pause.
      const refused = $sdkAdapter.callSDKWithRetry(attempts(1).request, (error) =>
        throwError(() => `no more after ${String(error)}`),
      );
      await expect(refused).rejects.toBe('no more after failure 1');
    });
  });
});
