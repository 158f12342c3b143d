import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface VisitMainViewParts {
  readonly hostName: Label;
  readonly btnBack: SimpleButton;
}

/** The main view in another player's home. TODO(social): likes, steps, the steal counters and the strip of friends. */
export class VisitMainView extends Component<VisitMainViewParts> {
  get Back(): Node {
    return this.parts.btnBack.node;
  }

  override onLoad(): void {
    const { Home } = GameLogic.Modules;
    this.parts.hostName.text = tlan('{0}的花店', Home.HomeData.HostUserInfo?.name ?? '');
    this.parts.btnBack.RegisterClickFunction(() => Home.req_leaveVisit(Home.HomeData.homeId), this);
  }
}
