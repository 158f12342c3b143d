import { Singleton } from '@/base/Singleton';

/** The place for state that widgets share; there is none so far. */
export class ComponentCtrl extends Singleton {
  static get Instance(): ComponentCtrl {
    return ComponentCtrl.GetInstance();
  }

  constructor() {
    super();
    this.reset();
  }

  Init(): void {}

  reset(): void {}
}
