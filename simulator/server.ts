import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { appFolder, appPage, brandBridge } from './builtApp';
import { control } from './control';
import { getPath, host } from './host';
import { liveReload } from './liveReload';
import { deviceLanguage, shell } from './shell';

const { BRAND, PORT } = process.env;
/** A name with a hash stands for the same content for good. */
const HASHED = /-([A-Z0-9]{8}|[a-f0-9]{8})\.\w+$/;

const app = new Hono({ getPath });
app.use(compress());
app.use(deviceLanguage);
app.route('/', control);
app.route('/', liveReload(appFolder));
app.route('/', host);
app.use(async (c, next) => {
  c.header('Cache-Control', HASHED.test(c.req.path) ? 'public, max-age=31536000, immutable' : 'no-cache');
  await next();
});
// The host's pages have the app's look.
app.get(
  '/simulator/css/*',
  serveStatic({ root: 'src/css', rewriteRequestPath: (path) => path.replace('/simulator/css', '') }),
);
app.get('/favicon.ico', (c) => c.body(null, 204));
app.get('/', async (c) => c.html(await appPage('index.html', BRAND && brandBridge(BRAND))));
app.get('/shell', (c) => c.redirect('/shell/'));
app.route('/shell/', shell);
app.use(serveStatic({ root: appFolder }));

// Anybody may sign in here as anybody, so no other machine gets an answer.
serve({ fetch: app.fetch, hostname: '127.0.0.1', port: Number(PORT) }, () =>
  console.log(`The app: http://localhost:${PORT}/`),
);
