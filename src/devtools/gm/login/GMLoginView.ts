import { NetConfig } from '@/net/NetConfig';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { GMCDN } from './GMCDN';
import type { GMLoginBox } from './GMLoginBox';
import type { GMNet } from './GMNet';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** Lets the start-up go on. */
    [ViewType.GMLoginVIew]: () => void;
  }
}

export interface GMLoginViewParts {
  readonly loginBox: GMLoginBox;
  readonly gmnet: GMNet;
  readonly gmcdn: GMCDN;
}

/** Before the login: who to be, and which server and CDN to use. Those two count only under `?build=dev`. */
export class GMLoginView extends UIViewBase<GMLoginViewParts, ViewType.GMLoginVIew> {
  override OnEnterStart(): void {
    this.parts.loginBox.setCallBack(this.OnClickLogin, this);
  }

  private OnClickLogin(): void {
    const goOn = this.GetParam();
    NetConfig.SetSelectUrl(this.parts.gmnet.GetIp());
    NetConfig.SetSelectCdn(this.parts.gmcdn.GetIp());
    goOn();
    this.SelfClose();
  }
}
