import { Context } from 'hono';
import { deleteCookie, getCookie, setCookie } from 'hono/cookie';
import { randomUUID } from 'node:crypto';
import { refusal } from './answer';
import { Bank, bankOf } from './bank';
import { Brand } from './brands';
import { Member } from './members';

const COOKIE = 'session';

/** What every request to the host carries along. */
export interface Environment {
  Variables: { visit: Visit };
}

/** One request of a browser: to which credit union, in which language, and who is signed in. */
export class Visit {
  readonly bank: Bank;
  readonly language: 'en' | 'fr';
  /** The address below which this credit union's host lies. */
  readonly root: string;
  readonly say = (english: string, french: string): string => (this.language === 'fr' ? french : english);

  constructor(
    private readonly c: Context,
    readonly brand: Brand,
  ) {
    this.bank = bankOf(c);
    this.language = c.req.header('Accept-Language')?.startsWith('fr') ? 'fr' : 'en';
    this.root = `/api-proxy/host/${brand}.com`;
  }

  /** Whoever reads it needs a sign-in: without one the request ends here, refused with 401. */
  get member(): Member {
    if (!this.signedIn) throw refusal(401, { errorMessage: this.say('Please sign in.', 'Veuillez vous connecter.') });
    return this.signedIn;
  }

  get signedIn(): Member | undefined {
    return this.bank.sessions.get(getCookie(this.c, COOKIE) ?? '');
  }

  /** For an address that must be whole. */
  get origin(): string {
    return new URL(this.c.req.url).origin;
  }

  /** The path that was asked for, below the root. */
  get path(): string {
    return this.c.req.path.slice(this.root.length);
  }

  header(name: string): string | undefined {
    return this.c.req.header(name);
  }

  signIn(member: Member): void {
    this.bank.sessions.delete(getCookie(this.c, COOKIE) ?? '');
    const session = randomUUID();
    this.bank.sessions.set(session, member);
    setCookie(this.c, COOKIE, session, { path: this.root, httpOnly: true, sameSite: 'Lax' });
  }

  /** The browser's session is lost, and the app is not told. */
  loseSession(): void {
    deleteCookie(this.c, COOKIE, { path: this.root });
  }

  /** The cookie stays, worth nothing: by the time a late answer arrives it may be the next member's. */
  signOut(): void {
    this.bank.sessions.delete(getCookie(this.c, COOKIE) ?? '');
  }
}
