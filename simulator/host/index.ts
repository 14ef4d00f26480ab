import { Hono } from 'hono';
import { accountMethods } from './accounts';
import { activityMethods } from './activity';
import { answering } from './answering';
import { bannerMethods } from './banners';
import { biometricMethods } from './biometrics';
import { isBrand } from './brands';
import { helpMethods } from './help';
import { loginTokenMethods } from './loginToken';
import { menuMethods } from './menus';
import { messageMethods } from './messages';
import { allMethods } from './method';
import { moneyManagerMethods } from './moneyManager';
import { pages } from './pages';
import { paymentMethods } from './payments';
import { quickLinkMethods } from './quickLinks';
import { quickviewMethods } from './quickview';
import { ratesMethods } from './rates';
import { scheduledMethods } from './scheduled';
import { signInMethods } from './signIn';
import { spendingMethods } from './spending';
import { textMethods } from './texts';
import { Environment, Visit } from './visit';

const methods = allMethods([
  signInMethods,
  loginTokenMethods,
  biometricMethods,
  accountMethods,
  activityMethods,
  quickviewMethods,
  menuMethods,
  bannerMethods,
  textMethods,
  messageMethods,
  scheduledMethods,
  quickLinkMethods,
  moneyManagerMethods,
  spendingMethods,
  helpMethods,
  paymentMethods,
  ratesMethods,
]);

/** The app writes the host's addresses in several ways: with double slashes, with "/app" before a page, with a slash at the end. */
export function getPath(request: Request): string {
  const path = new URL(request.url).pathname.replace(/\/{2,}/g, '/');
  return path.replace(/^(\/api-proxy\/host\/[^/]+)(?:\/app(?=\/|$))?(.*?)\/?$/, '$1$2');
}

export const host = new Hono<Environment>({ getPath }).basePath('/api-proxy/host/:domain');

host.use(async (c, next) => {
  const brand = c.req.param('domain')?.replace(/\.com$/, '') ?? '';
  if (!isBrand(brand)) return c.notFound();
  c.set('visit', new Visit(c, brand));
  return next();
});

host.route('/', answering(methods));
host.route('/', pages);
