import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { type Child, Component, InputBlocker, type Node, node, tween } from '@/engine';
import { column, fullScreen, label, picture, pin, row, space, surface, text } from '@/widgets/kit';

export const SHEET_CONTENT_WIDTH = 718;
const RISE = 60;
const RISE_SECONDS = 0.14;
/** Kept free above the sheet, where its hint floats. */
const CLEARANCE = 64;
const SLIDE_SECONDS = 0.3;

/** Lifts its node into place as it appears. */
class RiseIn extends Component {
  override onLoad(): void {
    this.node.y = -RISE;
    tween(this.node).to(RISE_SECONDS, { y: 0 }, { easing: 'quadOut' }).start();
  }
}

/** Slides the map up by as much as the sheet hides of the selected field. */
class FieldInSight extends Component {
  override onLoad(): void {
    // The sheet takes its height from its content, which is laid out by the next frame.
    const reveal = () => this.after(0, () => this.reveal());
    listen(this, EventID.MAP_FIELD_SELECT, reveal);
    reveal();
  }

  private reveal(): void {
    const { Field, Map: map } = GameLogic.Modules;
    const field = map.mapItemRoot.GetFieldItem(Field.CurrentSelectField?.id ?? 0);
    if (!field || Field.isDragAction) return;
    const { mapGround, cameraMoveHandler } = map.groundroot;
    const missing = this.node.height + CLEARANCE - field.node.screenBounds.y;
    if (missing <= 0) return;
    const pos = mapGround.LocalPosition.plus({ x: 0, y: missing * cameraMoveHandler.MovePer });
    void map.groundroot.TweenToPosition({ dur: SLIDE_SECONDS, pos });
  }
}

/** The root of a farming view: a sheet at the bottom of the screen, which leaves the map above it touchable. */
export function fieldSheet(...content: readonly Child[]): Node {
  const look = { name: 'sheet', surface: surface.sheet, width: 750, gap: space.s, padding: { y: space.m } };
  const sheet = column({ ...look, anchorY: 0 }, ...content)
    .with(InputBlocker)
    .with(RiseIn)
    .with(FieldInSight);
  return fullScreen(pin(node({}, sheet), { bottom: 0, centerX: 0 }));
}

/** Floats over the top edge of the sheet that it is put in. */
export function dragHint(message: string): Node {
  const look = { surface: surface.darkChip, gap: space.xs, padding: { x: space.m, y: space.xs } };
  return pin(row(look, picture('icon/backhand-index-pointing-up', 32), label(message, text.overlaySmall)), {
    top: -56,
    centerX: 0,
  });
}
