import { CalculatorMessage } from './calculatorRequest';

/** A request that its engine has checked. */
export interface Checked {
  readonly errAry?: readonly CalculatorMessage[];
}

/** The fields to mark. Some engines name them in their errors, the others flag the request's inputs. */
export function refusedFields(request: Checked): readonly CalculatorMessage[] {
  const errors = request.errAry ?? [];
  if (errors.some(({ field }) => field)) return errors;

  const flagged = Object.entries(request).flatMap(([field, input]) => (isFlagged(input) ? [field] : []));
  // A request lists its inputs in the order of the checks, so each error is its field's unless one concerns two.
  const isOneEach = flagged.length === errors.length;
  return flagged.map((field, i) => (isOneEach ? { field, message: errors[i].message } : { field }));
}

function isFlagged(input: unknown): boolean {
  return typeof input === 'object' && input !== null && 'hasError' in input && input.hasError === true;
}
