import { nuvEvents } from '@common/nuvEvents';
import { refusalOf } from './refusal';

const NO_SESSION = 401;

/** Hands the outcome of a member's call through. Where the host knows no session any more, the app asks who is signed in. */
export function memberCall<T>(call: Promise<T>): Promise<T> {
  return call.catch((failure: unknown) => {
    if (refusalOf(failure).status === NO_SESSION) nuvEvents.broadcast('NUV:callRefused');
    throw failure;
  });
}
