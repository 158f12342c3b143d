import { type ErrorName, errorCode } from '../ErrorCode';

/** A deliberate "no" to a request or frame, as opposed to a bug. */
export class Refusal extends Error {
  constructor(
    readonly reason: ErrorName,
    detail?: string,
    private readonly fields: object = {},
  ) {
    super(detail ? `${reason}: ${detail}` : reason);
  }

  get reply(): { code: number; info: string } {
    return { ...this.fields, code: errorCode(this.reason), info: this.message };
  }
}

/**
 * Ends the request with an error code. Whatever it has changed, for any player, is thrown away. `fields` go into the
 * reply, for a client that acted on stale records.
 */
export function refuse(reason: ErrorName, detail?: string, fields?: object): never {
  throw new Refusal(reason, detail, fields);
}
