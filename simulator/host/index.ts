import { Context, Hono } from 'hono';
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
import { Environment, Visit } from './visit';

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
  getRatesData: { get: (_, { rateType }) => ratesData(String(rateType)) },
};

/** Most methods lie below "/api"; the app asks for some at addresses of their own. */
const METHOD_PATHS = ['/api/:method/:interfaceMethod?', '/rest/public/mobileAppHelper/:method'];

const OPERATIONS: Record<string, string> = { GET: 'get', POST: 'add', PUT: 'update', DELETE: 'remove' };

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

for (const path of METHOD_PATHS) host.all(path, answerMethod);
host.route('/', pages);

async function answerMethod(c: Context<Environment>): Promise<Response> {
  const operation = c.req.param('interfaceMethod') ?? OPERATIONS[c.req.method];
  const answer = await answerTo(c.var.visit, c.req.param('method') ?? '', operation, await queryOf(c));
  return c.json(answer.body, answer.status as ContentfulStatusCode);
}

async function queryOf({ req: request }: Context): Promise<Query> {
  const body = await request.text();
  return body ? (JSON.parse(body) as Query) : request.query();
}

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
