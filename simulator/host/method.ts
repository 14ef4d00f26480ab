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

/** The methods of all files. A second declaration would silently replace the first, so it stops the simulator. */
export function allMethods(files: readonly Methods[]): Methods {
  const declared = files.flatMap((methods) => Object.entries(methods));
  const twice = declared.map(([name]) => name).find((name, i, names) => names.indexOf(name) !== i);
  if (twice) throw new Error(`Two files of the simulated host declare "${twice}".`);
  return Object.fromEntries(declared);
}
