/*
 * Links the guide maker's tabs to its panels and shows the mouse position measured from the middle
 * of the screen. All three tabs go through one switch, which leaves at most one panel visible.
 * Mouse moves come from the platform's display rather than from a node of the view, so that
 * subscription is handed to the cleanup.
 */
import { type Button, type Label, type MouseSample, type Node, platform, Vec2 } from '@/engine';
import { ScreenAdapter } from '@/launcher/ScreenAdapter';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { Dialogue_Debug } from './Dialogue_Debug';
import type { GuideMaker_DebugInfo } from './GuideMaker_DebugInfo';
import type { GuideMaker_MaskInfo } from './GuideMaker_MaskInfo';

export interface GuideMakerViewParts {
  readonly mouseLabel: Label;
  readonly maskInfo: GuideMaker_MaskInfo;
  readonly debugInfo: GuideMaker_DebugInfo;
  readonly dialogDebug: Dialogue_Debug;
  readonly maskTab: Button;
  readonly debugTab: Button;
  readonly dialogueTab: Button;
}

/** An overlay for writing guides: it plays them by id, previews their parts, and tells where the mouse is. */
export class GuideMakerView extends UIViewBase<GuideMakerViewParts, ViewType.GuideMakerView> {
  /** From the middle of the screen, as guide files give their places. */
  mousePosition = new Vec2();

  override OnEnterStart(): void {
    this.parts.maskTab.clicked.on(() => this.maskActiveSwitch());
    this.parts.debugTab.clicked.on(() => this.debugActiveSwitch());
    this.parts.dialogueTab.clicked.on(() => this.dialogueActiveSwitch());
    this.addCleanup(platform().display.onMouseMove((mouse) => this.onMouseMove(mouse)));
  }

  maskActiveSwitch(): void {
    this.switchPanel(this.parts.maskInfo.node);
  }

  debugActiveSwitch(): void {
    this.switchPanel(this.parts.debugInfo.node);
  }

  dialogueActiveSwitch(): void {
    this.switchPanel(this.parts.dialogDebug.node);
  }

  private switchPanel(panel: Node): void {
    const { maskInfo, debugInfo, dialogDebug } = this.parts;
    // The tab of the open panel closes it. With the mask panel open, the debug tab sets the three
    // to false, true, false; clicking it again sets all to false.
    for (const { node } of [maskInfo, debugInfo, dialogDebug]) node.active = node === panel && !node.active;
  }

  private onMouseMove(mouse: MouseSample): void {
    // The display may report moves while the view isn't running; the last position is then kept.
    if (!this.isRunning) return;
    // With a half size of 360 by 640, a mouse at (400, 600) becomes (40, -40) and is shown as
    // "X:40.00 Y:-40.00".
    this.mousePosition = Vec2.from(mouse).minus(ScreenAdapter.Instance.HalfSize);
    this.parts.mouseLabel.text = `X:${this.mousePosition.x.toFixed(2)} Y:${this.mousePosition.y.toFixed(2)}`;
  }
}
