import type { ApiArgs, ApiName, ApiReply } from '@/net/ApiMap';
import { NetRequestBase, type OnFailure } from '@/net/NetRequestBase';

/** Base of the two request classes of this feature. */
export class SuccessOnlyRequest extends NetRequestBase {
  /** After a failure the promise never settles, so nothing that waits on it runs. */
  protected ask<A extends ApiName>(api: A, args: ApiArgs<A>, onFailure?: OnFailure): Promise<ApiReply<A>> {
    return new Promise((resolve) => this.sendRequest(api, args, resolve, onFailure));
  }
}
