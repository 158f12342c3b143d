import { RedPointBase, type RedPointParts } from './RedPointBase';
import type { RedPointParams } from './RedPointManager';

/** A badge that is switched by hand, or by emitting true or false. */
export class RedPoint_Boolean extends RedPointBase<RedPointParts & { readonly initActive?: boolean }> {
  private state = this.parts.initActive ?? false;

  set RedPoint_Active(shown: boolean) {
    this.state = shown;
    this.check();
  }

  override onCheckByParam(params: RedPointParams): void {
    if (typeof params.param1 === 'boolean') this.state = params.param1;
    super.onCheckByParam(params);
  }

  checkRedPointState(): boolean {
    return this.state;
  }
}
