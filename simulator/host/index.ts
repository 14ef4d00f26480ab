import { Hono } from 'hono';
import { ContentfulStatusCode } from 'hono/utils/http-status';
import { setTimeout as wait } from 'node:timers/promises';
import { accountMethods } from './accounts';
import { activityMethods } from './activity';
import { Answer, refusal } from './answer';
import { bannerMethods } from './banners';
import { biometricMethods } from './biometrics';
import { isBrand } from './brands';
import { helpMethods } from './help';
import { menuMethods } from './menus';
import { messageMethods } from './messages';
import { Methods, Query } from './method';
import { moneyManagerMethods } from './moneyManager';
import { pages } from './pages';
import { paymentMethods } from './payments';
import { quickLinkMethods } from './quickLinks';
import { quickviewMethods } from './quickview';
import { ratesData } from './rates';
import { scheduledMethods } from './scheduled';
import { signInMethods } from './signIn';
import { foreseen } from './situation';
import { spendingMethods } from './spending';
import { textMethods } from './texts';
import { Visit } from './visit';

const methods: Methods = {
  ...signInMethods,
  ...biometricMethods,
  ...accountMethods,
  ...activityMethods,
  ...quickviewMethods,
  ...menuMethods,
  ...bannerMethods,
  ...textMethods,
  ...messageMethods,
  ...scheduledMethods,
  ...quickLinkMethods,
  ...moneyManagerMethods,
  ...spendingMethods,
  ...helpMethods,
  ...paymentMethods,
};

const OPERATIONS: Record<string, string> = { GET: 'get', POST: 'add', PUT: 'update', DELETE: 'remove' };

/** The app writes the host's addresses in several ways: with double slashes, with "/app" before a page, with a slash at the end. */
export function getPath(request: Request): string {
  const path = new URL(request.url).pathname.replace(/\/{2,}/g, '/');
  return path.replace(/^(\/api-proxy\/host\/[^/]+)(?:\/app(?=\/|$))?(.*?)\/?$/, '$1$2');
}

export const host = new Hono<{ Variables: { visit: Visit } }>({ getPath }).basePath('/api-proxy/host/:domain');

host.use(async (c, next) => {
  const brand = c.req.param('domain')?.replace(/\.com$/, '') ?? '';
  if (!isBrand(brand)) return c.notFound();
  c.set('visit', new Visit(c, brand));
  return next();
});

host.all('/api/:method/:interfaceMethod?', async (c) => {
  const { method, interfaceMethod } = c.req.param();
  const operation = interfaceMethod ?? OPERATIONS[c.req.method];
  const query = ['GET', 'DELETE'].includes(c.req.method) ? c.req.query() : await c.req.json<Query>();
  const answer = await answerTo(c.var.visit, method, operation, query);
  return c.json(answer.body, answer.status as ContentfulStatusCode);
});

host.get('/rest/public/mobileAppHelper/getRatesData', (c) => c.json(ratesData(c.req.query('rateType') ?? '')));

host.route('/', pages);

async function answerTo(visit: Visit, method: string, operation: string, query: Query): Promise<Answer> {
  const { slow, fail } = visit.bank.situation;
  await wait(foreseen(slow, method, operation) ?? 0);
  try {
    const failure = foreseen(fail, method, operation);
    if (failure) throw typeof failure === 'number' ? refusal(failure) : refusal(failure.status, failure);
    const answers = methods[method]?.[operation];
    if (!answers) throw refusal(404);
    const body = await answers(visit, query);
    return body instanceof Answer ? body : new Answer(200, body ?? {});
  } catch (refused) {
    if (refused instanceof Answer) return refused;
    throw refused;
  }
}
