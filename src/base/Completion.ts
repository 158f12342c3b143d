/** Gets either an error or a result. What is already held is delivered inside the call that asks for it. */
export type Completion<T> = (error: Error | undefined, result?: T) => void;

/** Gets a fraction from 0 to 1. */
export type Progress = (fraction: number) => void;

export function toError(reason: unknown): Error {
  return reason instanceof Error ? reason : new Error(String(reason));
}

/** A call that takes a completion, as a promise: `await completed<Node>((done) => loader.loadPrefabClone(path, done))`. */
export function completed<T>(start: (done: Completion<T>) => void): Promise<T> {
  return new Promise((resolve, reject) => {
    start((error, result) => (result === undefined ? reject(error) : resolve(result)));
  });
}
