/*
 * Shows how long a decoration has been held, as a ring above it. Show picks the decoration and the
 * step, and RefreshPosition then keeps the ring over it until the End step.
 */
import { GameLogic } from '@/core/GameLogic';
import type { Sprite } from '@/engine';
import type { DecoData } from '../deco/DecoData';
import { GaugeStep } from './GaugeStep';
import { HUD_Base } from './HUD_Base';

const ABOVE_DECORATION = { x: 0, y: 150 };

/** The ring that fills over a decoration while it is held. */
export class HUD_LongPress extends HUD_Base<{ readonly tweenSprite: Sprite }> {
  private decoItem: DecoData | undefined;
  private type = GaugeStep.End;

  Show(type: GaugeStep, unitKey: string, progress: number): void {
    this.decoItem = GameLogic.Modules.Deco.GetDecoData(unitKey);
    this.type = type;
    this.SetPer(progress);
    // Progress leaves the visibility alone, so only a Start can bring the ring back after an End.
    if (type !== GaugeStep.Progress) this.node.active = type === GaugeStep.Start;
    this.RefreshPosition();
  }

  SetPer(progress: number): void {
    // The range runs backwards from the start: at 0.25 the sector goes from 0.25 down to 0.
    this.parts.tweenSprite.fill = { kind: 'radial', start: progress, range: -progress };
  }

  RefreshPosition(): void {
    if (this.type === GaugeStep.End || !this.decoItem) return;
    this.SetHudLocalPositionByWorldPosition(this.decoItem.ShowingPosition.plus(ABOVE_DECORATION));
  }
}
