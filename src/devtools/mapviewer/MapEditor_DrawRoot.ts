/*
 * Ties the obstacle event to the obstacle layer, so that the sender needs no reference to the
 * drawing. The lattice needs no call from here, as it draws itself when it starts.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { Component } from '@/engine';
import type { MapEditor_DrawItem } from './MapEditor_DrawItem';
import type { MapEditor_DrawObstable } from './MapEditor_DrawObstable';

export interface DrawRootParts {
  readonly oriDrawItem: MapEditor_DrawItem;
  readonly drawObstable: MapEditor_DrawObstable;
}

/** Carries the viewer's drawings, which are made in the ground's coordinates. */
export class MapEditor_DrawRoot extends Component<DrawRootParts> {
  override start(): void {
    listen(this, EventID._ME_SHOW_OBSTABL, () => this.parts.drawObstable.ShowObs());
  }
}
