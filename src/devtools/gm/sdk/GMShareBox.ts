import { type Button, Component, type Sprite } from '@/engine';

/** A place in the console for trying out a share picture. Nothing fills it. */
export class GMShareBox extends Component<{ readonly btn: Button; readonly sprite: Sprite }> {
  Hide(): void {
    this.node.active = false;
  }
}
