/*
 * Gives the panel's two buttons their actions and passes mouse positions to the read-out. A mouse
 * move is converted once to a position on the ground, and from that to a cell in each of three
 * grids; the results wait in `info` until its next refresh. The obstacle button only sends an
 * event, while the path button asks the home module directly and logs the answer.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { GameLogic } from '@/core/GameLogic';
import { Component, type MouseSample, platform } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import { ZqCore } from '@/launcher/ZqCore';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { shownMap } from '../shownMap';
import type { MapEditor_Info } from './MapEditor_Info';

export interface MapEditorUIParts {
  /** Shows the obstacles. */
  readonly sBtn: SimpleButton;
  /** Logs a test path. */
  readonly sBtn1: SimpleButton;
  readonly info: MapEditor_Info;
}

/** From the garden to behind a display table of the starting layout. */
const TEST_PATH = { from: { x: 80, y: 38 }, to: { x: 81, y: 31 } };

/** The viewer's two buttons, and what feeds its read-out. */
export class MapEditor_UI extends Component<MapEditorUIParts> {
  override start(): void {
    // The listener belongs to the display, not to this node, so its removal is tied to the
    // component's cleanup.
    this.addCleanup(platform().display.onMouseMove((mouse) => this.onMouseMove(mouse)));
    this.parts.sBtn.RegisterClickFunction(() => EventMgr.emit(EventID._ME_SHOW_OBSTABL), this);
    this.parts.sBtn1.RegisterClickFunction(logTestPath, this);
  }

  private onMouseMove(mouse: MouseSample): void {
    // This is false while the game is not running and undefined without a shown map. In both cases
    // the read-out keeps its last values.
    const position = ZqCore.isGameRunning && shownMap()?.groundroot.converScreenToGroundLocalPos(mouse);
    if (!position) return;
    const { info } = this.parts;
    info.gridPosition = ZqConst.Grid.GetGridPoint(position);
    info.q1gridPosition = ZqConst.GridQ1.GetGridPoint(position);
    info.q2gridPosition = ZqConst.GridQ2.GetGridPoint(position);
    info.world_position = { x: cutToHundredths(position.x), y: cutToHundredths(position.y) };
  }
}

function logTestPath(): void {
  const path = GameLogic.Modules.Home.FindPath(TEST_PATH.from, TEST_PATH.to);
  // A point { x: 80, y: 38 } is logged as [80,38], which keeps a long path short.
  Logger.info(JSON.stringify(path.map(({ x, y }) => [x, y])), 'path:');
}

function cutToHundredths(value: number): number {
  // Cuts toward zero and does not round: 12.349 becomes 12.34, and -12.349 becomes -12.34.
  return Math.trunc(value * 100) / 100;
}
