export interface RefusalBody {
  errorCodes?: string[];
  /** Meant for the member. */
  errorMessage?: string;
  [field: string]: unknown;
}

/** An answer with a status of its own; any other value that an operation gives goes out with 200. */
export class Answer {
  readonly text: string;

  constructor(
    readonly status: number,
    body?: unknown,
    readonly type: 'application/json' | 'text/html; charset=utf-8' | 'application/pdf' = 'application/json',
  ) {
    this.text = type === 'application/json' ? (JSON.stringify(body) ?? '') : String(body);
  }
}

/** Markup in place of JSON. */
export function page(markup: string): Answer {
  return new Answer(200, markup, 'text/html; charset=utf-8');
}

/** `throw refusal(401)` ends a request the way the host refuses. Some methods give a list of texts for a body. */
export function refusal(status: number, body: RefusalBody | string[] = {}): Answer {
  return new Answer(status, Array.isArray(body) ? body : { errorCodes: [String(status)], errorMessage: '', ...body });
}
