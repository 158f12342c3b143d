import { EventMgr } from '@/base/EventMgr';
import { Singleton } from '@/base/Singleton';
import { GameLogic } from '@/core/GameLogic';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { InspireKind, type PkType } from '../pveApi';
import { areaOf, chapterOf } from '../pveIds';
import { PkData } from './PkData';
import { type InspireResult, PkRequest, type PkResult } from './PkRequest';
import type { PkInfo } from './PkUserInfo';

export interface PkOpening {
  readonly info: PkInfo;
  readonly type: PkType;
}

const OPENED = 1;
/** Lets the two sides slide in before the caller, such as the tutorial, goes on. */
const ENTRANCE_SECONDS = 0.5;

/** Stages the battles that the server decides. A result is applied at once; the view only shows it. */
export class PkManager extends Singleton {
  private readonly req = new PkRequest();
  private pkData: PkData | undefined;
  /** From the press on start until the result is applied. */
  private isDeciding = false;

  static get Instance(): PkManager {
    return PkManager.GetInstance();
  }

  /** The latest battle, also after its view has closed. */
  get CurrentPkData(): PkData | undefined {
    return this.pkData;
  }

  /** While the view of one battle is loading or open, that battle stays. */
  async GoPk({ info, type }: PkOpening): Promise<number> {
    const views = UIManager.Instance;
    if (views.checkIsOpening(ViewType.PkView) || views.checkIsOpened(ViewType.PkView)) return OPENED;
    const params = new PkData(info, type);
    this.pkData = params;
    await new Promise((openCallBack) => views.Open(ViewType.PkView, { params, openCallBack }));
    await EventMgr.Instance.sleep(ENTRANCE_SECONDS);
    return OPENED;
  }

  async addInspire(levelId: number, kind: InspireKind): Promise<InspireResult | undefined> {
    // It would be paid for and come too late.
    if (this.isDeciding) return undefined;
    const result = await this.req.addInspire(levelId, kind);
    if (!result) return undefined;
    GameLogic.Modules.Bag.UpdateItems_ByPC_arr(result.cost);
    GameLogic.Modules.Pve.updatePower(result.areaid, result.power);
    // By now the player may have left for a battle in another area.
    const battle = this.pkData?.GetPkUserInfo().id === levelId ? this.pkData : undefined;
    if (kind === InspireKind.Currency) battle?.SetBuff1(result);
    else battle?.SetBuff2(result);
    return result;
  }

  async getPkResult(levelId: number, type: PkType): Promise<PkResult | null> {
    this.isDeciding = true;
    const result = await this.req.PkResult(levelId, type);
    this.isDeciding = false;
    if (!result) return null;
    const { Bag, Pve } = GameLogic.Modules;
    Bag.UpdateItems_ByPC_arr(result.deltaItems);
    const areaId = areaOf(result.id);
    const area = Pve.getTourData(areaId);
    if (result.win && area) {
      area.id = result.id;
      await Pve.checkHasChapterCfg(chapterOf(result.id));
    }
    Pve.updatePower(areaId, result.power);
    return result;
  }
}
