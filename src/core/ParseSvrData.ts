import { Logger } from '@/base/Logger';

/** The reply's status, which is no part of a model. */
const STATUS_KEY = 'code';

/** Base of the models that are filled from a server object: a plain copy, with hooks for the keys that need more. */
export class ParseSvrData {
  parse(data: object): void {
    this.parseStart();
    for (const [key, value] of Object.entries(data)) {
      if (key === STATUS_KEY || this.custom(key, value)) continue;
      // The key of the prototype would replace the model's class.
      if (key === '__proto__' || !Reflect.set(this, key, value)) {
        Logger.Show(`解析错误，key:${key} ------ ${this.constructor.name}`);
      }
    }
    this.parseEnd();
  }

  protected parseStart(): void {}

  /** Returns true when the model has taken the value itself. */
  protected custom(_key: string, _value: unknown): boolean {
    return false;
  }

  protected parseEnd(): void {}
}
