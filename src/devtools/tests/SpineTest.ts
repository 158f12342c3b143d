import { type Button, Component, type Skeleton } from '@/engine';
import { RoleSpineAnimName } from '@/game/characters/avatar/RoleSpineAnimName';

export interface SpineTestParts {
  readonly btn: Button;
  readonly body: Skeleton;
  readonly h1: Skeleton;
  readonly h2: Skeleton;
  readonly h3: Skeleton;
}

/** Starts one animation on four skeletons in the same frame, to see whether the layers of a figure keep in step. */
export class SpineTest extends Component<SpineTestParts> {
  override start(): void {
    this.addCleanup(this.parts.btn.clicked.on(() => this.onclick()));
  }

  onclick(): void {
    const { body, h1, h2, h3 } = this.parts;
    for (const skeleton of [body, h1, h2, h3]) skeleton.setAnimation(RoleSpineAnimName.shouhuo, true);
  }
}
