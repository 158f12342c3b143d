import { Component, director, type Node } from '@/engine';

/** The layers of the interface, drawn in the order of their numbers. */
export enum UILayerEnum {
  Scene = 1,
  Hud = 2,
  /** Every ordinary view. */
  Panel = 3,
  UpPanel = 4,
  /** Notices, and the items that fly over the screen. */
  Notice = 5,
  /** The guide, the scene curtain and the word of a lost connection. Its views outlive a scene switch. */
  Mask = 6,
}

/** One layer's node. It always has the size of the screen, with its origin at the centre. */
export class UILayer extends Component<{ readonly uiLayer: UILayerEnum }> {
  readonly uiLayer = this.parts.uiLayer;

  override onLoad(): void {
    const fit = () => this.node.set(director.screenSize);
    fit();
    this.addCleanup(director.root.resized.on(fit));
  }

  AddChild(child: Node): void {
    this.node.addChild(child);
  }

  SetViewTop(view: { readonly node: Node }): void {
    view.node.setSiblingIndex(-1);
  }
}
