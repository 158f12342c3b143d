import { GameLogic } from '@/core/GameLogic';
import type { RedPointBase, RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Component, type ComponentFactory } from '@/engine';
import type { MapItem } from '../units/MapItem';
import type { MapItem_State } from '../units/MapItem_State';

export interface HouseParts {
  readonly mapitem: MapItem;
}

const RED_DOT_POSITION = { x: 35, y: 55 };

/** What makes a unit a working part of the shop: the icon over it, and the dot on that icon. */
export abstract class MapitemHouseBase extends Component<HouseParts> {
  protected readonly mapitem = this.parts.mapitem;
  stateCom: MapItem_State | undefined;

  override start(): void {
    this.Init();
  }

  /** Subscribe with `listen`, which ends with the unit. */
  protected abstract Init(): void;

  /** Shows the CDN picture at a path; without one the icon is hidden. */
  protected showIcon(path: string | undefined): void {
    this.stateCom ??= this.createIcon();
    this.stateCom.node.active = path !== undefined;
    if (path) void this.stateCom.cdnRes.SetResURL(path);
  }

  protected addRedDot(type: ComponentFactory<RedPointBase, [RedPointParts]>, ID: number): void {
    const dot = GameLogic.Modules.Entity.createNewRedPoint().with(type, { ID });
    this.stateCom?.node.addChild(dot);
    dot.position = RED_DOT_POSITION;
    // The refresh that follows a map entry may have come before this unit's first frame.
    if (GameLogic.Instance.isEnterMap) RedPointUtil.Check(ID);
  }

  private createIcon(): MapItem_State {
    const icon = GameLogic.Modules.Entity.mapOriHolder.oriMapItemState();
    const [x = 0, y = 0] = this.mapitem.unitData.house_item_config.houseState_pos[0]?.ints() ?? [];
    icon.node.setPosition(x, y);
    this.node.addChild(icon.node);
    return icon;
  }
}
