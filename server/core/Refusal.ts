import { type ErrorName, errorCode } from '../ErrorCode';

/** A deliberate "no" to a request or frame, as opposed to a bug. */
export class Refusal extends Error {
  constructor(
    readonly reason: ErrorName,
    detail?: string,
  ) {
    super(detail ? `${reason}: ${detail}` : reason);
  }

  get reply(): { code: number; info: string } {
    return { code: errorCode(this.reason), info: this.message };
  }
}

/** Ends the request with an error code. Whatever it has changed, for any player, is thrown away. */
export function refuse(reason: ErrorName, detail?: string): never {
  throw new Refusal(reason, detail);
}
