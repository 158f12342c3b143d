import type { CJ_progress_reward } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { ActivityRequest } from '../ActivityRequest';

export interface LadderStep {
  readonly row: CJ_progress_reward;
  /** From 1. */
  readonly cycle: number;
  /** The row's target, plus the cycles before. */
  readonly target: number;
}

/** The activity module's share of the solo event: a ladder of targets that repeats. */
export class SoloTeam {
  private soloTeamProgress: number[] = [];

  constructor(private readonly request: ActivityRequest) {}

  /** The first step that is not claimed; at the top of the ladder, its last. */
  get currentStep(): LadderStep | undefined {
    const { ProgressReward, Global } = GameLogic.Modules;
    const rows = ProgressReward.getProgressRewardArray(Function_ID.SoloTeam_2101) ?? [];
    const cycleLength = rows.at(-1)?.target_value ?? 0;
    const cycles = Math.max(1, Global.getNeirong1ByIdKey(Global_Const.SoloTeam_Round_MaxNum));
    let step: LadderStep | undefined;
    for (let cycle = 1; cycle <= cycles; cycle++) {
      for (const row of rows) {
        step = { row, cycle, target: (cycle - 1) * cycleLength + row.target_value };
        if (!this.GetSoloTeamProgressRewardState(step.target)) return step;
      }
    }
    return step;
  }

  async req_SoloTeam_Init(done: () => void, failed: () => void): Promise<void> {
    const reply = await this.request.req_SoloTeam_Init();
    if (!reply) return failed();
    this.soloTeamProgress = reply.hasReward;
    done();
  }

  GetSoloTeamProgressRewardState(target: number): boolean {
    return this.soloTeamProgress.includes(target);
  }

  SetSoloTeamProgressReward(target: number): void {
    this.soloTeamProgress.push(target);
  }
}
