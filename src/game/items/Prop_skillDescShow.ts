/*
 * Fills one reusable bubble from a skill's row and switches its whole node on, and a tap on the
 * backdrop switches it off again.
 */
import { getFormatTime } from '@/base/functions';
import { localize } from '@/base/localization';
import type { CJ_Skill } from '@/config/CJ_ConfigFile';
import { tlan } from '@/config/tlan';
import { type Button, Component, type Label, type RichText } from '@/engine';

export interface Prop_skillDescShowParts {
  readonly blockbg: Button;
  readonly nameLab: Label;
  readonly descLab: RichText;
  readonly timeLab: Label;
}

/** A bubble that explains a flower's skill, until the next tap. */
export class Prop_skillDescShow extends Component<Prop_skillDescShowParts> {
  override onLoad(): void {
    this.parts.blockbg.clicked.on(() => this.onBlockClick());
  }

  /** Stays hidden for a skill without a row. */
  setCfg(cfg: CJ_Skill | undefined): void {
    // Runs before the early return, so a missing row also closes a bubble still open for an
    // earlier skill, whose old texts would otherwise stay in view.
    this.node.active = cfg !== undefined;
    if (!cfg) return;
    const { nameLab, descLab, timeLab } = this.parts;
    nameLab.text = tlan(cfg.name);
    descLab.text = tlan(cfg.desc);
    timeLab.text = getFormatTime(cfg.time) + localize('后过期');
  }

  onBlockClick(): void {
    this.node.active = false;
  }
}
