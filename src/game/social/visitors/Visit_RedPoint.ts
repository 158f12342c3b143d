import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';

/** The values of `visitRedDotSwitch`. */
export const Reminders = { On: 0, Off: 1 } as const;

/** Lit when somebody has been to the player's home, unless the player has switched the reminders off. */
export class Visit_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    const { visitRedDotSwitch } = GameLogic.Modules.User.initData;
    return visitRedDotSwitch === Reminders.On && this.redPointManager.RedDotData.visit === 1;
  }
}
