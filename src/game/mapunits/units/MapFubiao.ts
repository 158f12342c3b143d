import { ZqConst } from '@/game/map/ZqConst';
import { SortedComponent } from '../sorting/SortedComponent';

/** Marks where the player's character is walking to. */
export class MapFubiao extends SortedComponent {
  get ID(): string {
    return 'fubiao';
  }

  SetPosition(row = 0, col = 0): void {
    this.node.position = ZqConst.Grid.Point2WordPoistion2(row, col);
    this.sortAt(this.node.y);
  }

  /** Puts the marker away: the first cell lies out of sight. */
  resetPos(): void {
    this.SetPosition(0, 0);
  }

  Dispose(): void {
    this.node.destroy();
  }
}
