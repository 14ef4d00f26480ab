export interface RefusalBody {
  errorCodes?: string[];
  /** Meant for the member. */
  errorMessage?: string;
  [field: string]: unknown;
}

/** An answer with a status of its own; any other value that an operation gives goes out with 200. */
export class Answer {
  constructor(
    readonly status: number,
    readonly body: object = {},
  ) {}
}

/** `throw refusal(401)` ends a request the way the host refuses. */
export function refusal(status: number, body: RefusalBody = {}): Answer {
  return new Answer(status, { errorCodes: [String(status)], errorMessage: '', ...body });
}
