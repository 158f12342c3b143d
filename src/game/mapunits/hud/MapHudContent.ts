import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node, Vec2 } from '@/engine';
import { cameraMovePer, HUD_Base } from './HUD_Base';

/** The layer of the floating views. It lies outside the zoomed map and follows the ground. */
export class MapHudContent extends Component {
  private readonly hudPfbMap: HUD_Base[] = [];

  init(): void {
    listen(this, EventID.MAP_GROUND_POS_CHANGED, this.refreshHudPosition);
    listen(this, EventID.MAP_CAMERA_ORTHO_CHANGE, this.refreshHudPosition);
    this.refreshHudPosition();
  }

  refreshHudPosition(): void {
    const { mapGround } = GameLogic.Modules.Map.groundroot;
    this.node.position = Vec2.from(mapGround.LocalPosition).times(1 / cameraMovePer());
  }

  AddHud(hud: HUD_Base): void {
    this.node.addChild(hud.node);
  }

  /** The view that was handed back last, or a new one. The pool serves a single kind of view. */
  PullHudPfb<Hud extends HUD_Base>(id: string | number, template: () => Hud): Hud {
    // All that is pooled came from the one template that is pulled through here.
    const pooled = this.hudPfbMap.pop() as Hud | undefined;
    if (pooled) return pooled;
    const hud = template();
    hud.node.name = String(id);
    this.AddHud(hud);
    return hud;
  }

  PushHudPfb(node: Node): void {
    const hud = node.getComponent(HUD_Base);
    if (!hud || this.hudPfbMap.includes(hud)) return;
    this.hudPfbMap.push(hud);
    hud.SetHudLocalPosition(new Vec2());
  }
}
