import { addOrGetComponent } from '@/base/NodeUtil';
import { Button, Component, Sprite } from '@/engine';
import type { MapBuildID } from '@/game/map/Map_Enum';

/** The picture slot of a build button. No building has a picture, so it stays empty. */
export class MapItemImgLoader extends Component {
  readonly img = addOrGetComponent(this.node, Sprite);
  buildid: MapBuildID | undefined;

  SetBuildID(buildid: MapBuildID): void {
    this.buildid = buildid;
  }
}

/** A button that stands for a building. It takes taps and does nothing with them. */
export class MapBuildItem extends Component<{ readonly buildid: MapBuildID }> {
  readonly mapItemImgLoader = addOrGetComponent(this.node, MapItemImgLoader);
  readonly btn = addOrGetComponent(this.node, Button);

  UpdateItem(): void {
    this.mapItemImgLoader.SetBuildID(this.parts.buildid);
  }
}
