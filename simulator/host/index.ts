import { Hono } from 'hono';
import { answering } from './answering';
import { isBrand } from './brands';
import { declared } from './features';
import { pages } from './pages';
import { Environment, Visit } from './visit';

/** The app writes the host's addresses in several ways: with double slashes, with "/app" before a page, with a slash at the end. */
export function getPath(request: Request): string {
  const path = new URL(request.url).pathname.replace(/\/{2,}/g, '/');
  return path.replace(/^(\/api-proxy\/host\/[^/]+)(?:\/app(?=\/|$))*(.*?)\/?$/, '$1$2');
}

export const host = new Hono<Environment>({ getPath }).basePath('/api-proxy/host/:domain');

host.use(async (c, next) => {
  const brand = c.req.param('domain')?.replace(/\.com$/, '') ?? '';
  if (!isBrand(brand)) return c.notFound();
  c.set('visit', new Visit(c, brand));
  return next();
});

host.route('/', answering(declared.methods));
host.route('/', pages);
