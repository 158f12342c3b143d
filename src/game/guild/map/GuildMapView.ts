import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** The guild home's control bar. TODO(guild): the help button, and the president's shop, password and decorating. */
export class GuildMapView extends Component<{ readonly btnBack: SimpleButton }> {
  get Back(): Node {
    return this.parts.btnBack.node;
  }

  override onLoad(): void {
    this.parts.btnBack.RegisterClickFunction(this.OnQuitMap, this);
  }

  private OnQuitMap(): void {
    const { Home } = GameLogic.Modules;
    void Home.req_leaveGuildHome(Home.HomeData.HostGuildInfo?.guildId ?? 0);
  }
}
