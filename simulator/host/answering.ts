/*
 * Turns a request into one call of a declared operation, and what that gives or throws into a
 * response. `respond` reads the query, then lets the browser's situation delay the operation,
 * replace it or hold back its answer. It needs `c.var.visit` to be set before a route here runs.
 */
import { Context, Hono } from 'hono';
import { ContentfulStatusCode } from 'hono/utils/http-status';
import { setTimeout as wait } from 'node:timers/promises';
import { Answer, page, refusal } from './answer';
import { Methods, Operation, Query } from './method';
import { Failure, foreseen } from './situation';
import { Environment, Visit } from './visit';

const OPERATIONS: Record<string, string> = { GET: 'get', POST: 'add', PUT: 'update', DELETE: 'remove' };
const NO_CONTENT = 204;
const HOTEL_PAGE = '<!doctype html><title>Guest Wi-Fi</title><h1>Welcome! Please enter your room number.</h1>';

/** Answers the methods below "/api", and the paths that are declared in full. */
export function answering(methods: Methods): Hono<Environment> {
  const routes = new Hono<Environment>();
  routes.all('/api/:method/:interfaceMethod?', (c) => {
    const name = c.req.param('method');
    return respond(c, name, methods[name], c.req.param('interfaceMethod'));
  });
  for (const path of Object.keys(methods).filter((name) => name.startsWith('/'))) {
    routes.all(path, (c) => respond(c, nameOf(path), methods[path]));
  }
  return routes;
}

/** "/rest/tsys/transactions" is "transactions" to the situation, and "/SharedContent/OnlineVoting/*" "OnlineVoting". */
function nameOf(path: string): string {
  // Steps such as "*" do not begin with a word character and are passed over.
  return path.split('/').findLast((step) => /^\w/.test(step)) ?? path;
}

async function respond(
  c: Context<Environment>,
  name: string,
  method: Methods[string] | undefined,
  operation = OPERATIONS[c.req.method],
): Promise<Response> {
  const { visit } = c.var;
  const query = await queryOf(c);
  const { slow, late, fail } = visit.bank.situation;
  const failure = foreseen(fail, name, operation);

  await wait(foreseen(slow, name, operation) ?? 0);
  // A failure takes the operation's place, so nothing is carried out. Under `late` the operation
  // has already taken effect while its answer waits.
  const answer = await (failure ? failed(failure) : answerOf(method?.[operation], visit, query));
  await wait(foreseen(late, name, operation) ?? 0);

  // A `Response` with status 204 may not have a body, not even an empty string.
  if (answer.status === NO_CONTENT) return c.body(null, NO_CONTENT);
  return c.body(answer.text, answer.status as ContentfulStatusCode, { 'Content-Type': answer.type });
}

async function queryOf({ req: request }: Context): Promise<Query> {
  const body = await request.text();
  // A body replaces the address's query entirely; without one, values arrive as strings.
  return body ? (JSON.parse(body) as Query) : request.query();
}

async function answerOf(operation: Operation | undefined, visit: Visit, query: Query): Promise<Answer> {
  if (!operation) return refusal(404);
  try {
    const body = await operation(visit, query);
    return body instanceof Answer ? body : new Answer(200, body);
  } catch (refused) {
    // Operations refuse by throwing an `Answer`; anything else is a real error and goes on.
    if (refused instanceof Answer) return refused;
    throw refused;
  }
}

function failed(failure: Failure): Answer | Promise<never> {
  // This promise never settles, so the request stays open without an answer.
  if (failure === 'never') return new Promise(() => undefined);
  if (failure === 'nonsense') return page(HOTEL_PAGE);
  if (typeof failure === 'number') return refusal(failure);
  return 'body' in failure ? new Answer(failure.status, failure.body) : refusal(failure.status, failure);
}
