import { Hono, MiddlewareHandler } from 'hono';
import { Answer } from './answer';
import { declared } from './features';
import { LOGON } from './features/signIn/page';
import { Environment } from './visit';

/** The host's own pages and pictures. */
export const pages = new Hono<Environment>();

const signInFirst: MiddlewareHandler<Environment> = async (c, next) => {
  try {
    return await next();
  } catch (refused) {
    if (!(refused instanceof Answer)) throw refused;
    const page = c.var.visit.path + new URL(c.req.url).search;
    return c.redirect(`${c.var.visit.root}${LOGON}?${new URLSearchParams({ page })}`);
  }
};

for (const [path, { get, post }] of Object.entries(declared.pages)) {
  if (get) pages.get(path, signInFirst, get);
  if (post) pages.post(path, signInFirst, post);
}

pages.get('*', async (c, next) => {
  // Drawings serve for every resolution, so the mark of a sharper one in the name ("@2x") changes nothing.
  const path = c.var.visit.path.replace(/@\dx(?=\.\w+$)/, '');
  const drawing = await declared.pictures[path]?.(c.var.visit);
  return drawing ? c.body(String(drawing), 200, { 'Content-Type': 'image/svg+xml' }) : next();
});
