import { Visit } from './visit';

/** What a request carries: texts from the address, any JSON from a body. An interface method finds its arguments under `given`. */
export type Query = Readonly<Record<string, unknown>>;

/** Gives the answer, or throws a `refusal`. */
export type Operation = (visit: Visit, query: Query) => unknown;

/**
 * The host's methods by name, each with its operations (get, add, update, remove) and interface methods.
 * What the app asks for at an address of its own goes by that path: "/rest/tsys/transactions", or "/SharedContent/*".
 */
export type Methods = Readonly<Record<string, Readonly<Record<string, Operation>>>>;
