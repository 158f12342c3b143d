import { GameLogic } from '@/core/GameLogic';
import { Component, guarded, type Node, node, type Point, Sprite, Vec2 } from '@/engine';
import type { MapItemRoot } from '@/game/mapunits/MapItemRoot';
import { ZqCore } from '@/launcher/ZqCore';
import { MapInfo } from '../data/MapInfo';
import type { HouseRecord, MapBackground, SceneryPiece } from '../data/mapFiles';
import type { Map_Res_Loader } from '../Map_Res_Loader';
import { MapManager } from '../MapManager';

export interface MapGroundParts {
  /** The background's node. Map positions are positions in its space. */
  readonly bg: Node;
  readonly mapItemRoot: MapItemRoot;
  readonly bg_resloader: Map_Res_Loader;
  readonly house_resloader: Map_Res_Loader;
}

/** The names of the grounds' nodes, by which a touch on the bare ground is told from one on a unit. */
export enum GroundName {
  Shop = 'MapGround',
  Guild = 'GuildMapGround',
}

/** The ground takes touches far beyond its background. */
const TOUCH_AREA = 20000;

function urlInMapFolder(path: string): string {
  return MapInfo.getMapRes(`${MapManager.MapName}/${path}`);
}

/** The ground of a map: background, house and units. The ground root moves it under the camera. */
export class MapGround extends Component<MapGroundParts> {
  readonly bg = this.parts.bg;
  readonly mapItemRoot = this.parts.mapItemRoot;
  /** Zero until the background's size is known. */
  readonly HalfBgSize = new Vec2();

  get LocalPosition(): Vec2 {
    return this.node.position;
  }

  SetPosition(position: Point): void {
    this.node.position = position;
  }

  /** Settles when all that must be there before the curtain opens has loaded or failed. */
  _beforeEnterMap_PromiseDo(): Promise<void> {
    return this.Init();
  }

  async Init(): Promise<void> {
    GameLogic.Modules.Map.SetMapLegalSize(this.bg.size);
    this.node.setSize(TOUCH_AREA, TOUCH_AREA);
    guarded(() => this.mapItemRoot.InitItems());
    await this.init_EnterMapLoadAction();
  }

  private async init_EnterMapLoadAction(): Promise<void> {
    const { mapInfo, mapHouseInfo } = GameLogic.Modules.Map;
    await Promise.allSettled([this.LoadMapBg(mapInfo.bg), this.LoadMapHouse(mapHouseInfo)]);
    ZqCore.watch.Watch('init_EnterMapLoadAction:');
    await this.mapItemRoot._init_entermap_loadaction();
  }

  private async LoadMapBg({ bgUrl, size, scenery = [] }: MapBackground): Promise<void> {
    const { bg_resloader: loader } = this.parts;
    if (size && loader.img) {
      loader.img.fit = 'tile';
      this.bg.setSize(size.width, size.height);
    }
    loader.set_loadUrl(urlInMapFolder(bgUrl));
    await Promise.allSettled([loader.do_Load_res(), ...scenery.map((piece) => this.addScenery(piece))]);
    this.HalfBgSize.set(this.bg.width / 2, this.bg.height / 2);
  }

  private addScenery({ url, x, y, scale = 1, mirrored }: SceneryPiece): Promise<boolean> {
    const piece = node({ x, y, scaleX: mirrored ? -scale : scale, scaleY: scale });
    this.bg.addChild(piece);
    return piece.addComponent(Sprite).load(urlInMapFolder(url));
  }

  private async LoadMapHouse(house: HouseRecord | undefined): Promise<void> {
    if (!house) return;
    const { house_resloader: loader } = this.parts;
    loader.set_loadUrl(urlInMapFolder(house.url));
    await loader.do_Load_res();
    loader.node.setSize(house.width, house.height);
    loader.node.position = house.point;
  }
}
