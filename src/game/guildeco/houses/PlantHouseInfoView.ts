/*
 * Runs the screen of one house while its flowers grow. Entering binds the buttons and loads the
 * planting data into one object, from which the slots, the members, the hint and the preview are
 * read. The load is repeated on `CAUGHT_UP` and when the flower choice asks for it. An answered
 * planting is merged into that object, and collecting takes the player's entry out of it; both
 * then redraw the members. The countdown needs none of these data and closes the screen at its
 * end.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Label, Node, ProgressBar, VirtualList } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { CountdownLabel } from '@/widgets/CountdownLabel';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerHouseData, FlowerHousePlantInfo } from '../GuildPlant';
import { NO_FLOWER } from '../guildecoApi';
import type { HousePlantPosItem } from './HousePlantPosItem';
import { houseName, isChoosingFlowers, previewRewards } from './houseFacts';
import type { OtherUserPlantItem } from './OtherUserPlantItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.PlantHouseInfoView]: FlowerHouseData;
  }
}

export interface PlantHouseInfoParts {
  readonly txtTitle: Label;
  readonly plant: VirtualList<HousePlantPosItem>;
  /** Holds `userList`; `tip` takes its place while nobody has planted. */
  readonly userNode: Node;
  readonly userList: VirtualList<OtherUserPlantItem>;
  readonly tip: Node;
  readonly txtTip: Label;
  readonly progress: ProgressBar;
  readonly txtTime: CountdownLabel;
  readonly btnSelect: SimpleButton;
  readonly btnRaw: SimpleButton;
  readonly btnReward: SimpleButton;
}

/** A running flower house: the time left, the player's slots, and who has planted. */
export class PlantHouseInfoView extends UIViewBase<PlantHouseInfoParts, ViewType.PlantHouseInfoView> {
  /** Taps wait until it has come. */
  private flowerHousePlant: FlowerHousePlantInfo | undefined;

  private get flowerHouse(): FlowerHouseData {
    return this.GetParam();
  }

  override OnEnterStart(): void {
    const { btnSelect, btnRaw, btnReward } = this.parts;
    btnSelect.RegisterClickFunction(this.chooseFlowers, this);
    btnRaw.RegisterClickFunction(this.collect, this);
    btnReward.RegisterClickFunction(this.preview, this);
    listen(this, EventID.GUILD_PLANTHOUSE_ALLPLANTPOS_UPDATE, this.onPlanted);
    listen(this, EventID.CAUGHT_UP, this.load);
    this.load();
  }

  private load(): void {
    // The choice screen has been given the `plantPosMap` of the present object. Replacing that
    // object while the choice is open would leave the two screens with different slots.
    const onData = (planting: FlowerHousePlantInfo) => {
      // What is being chosen stays, and has an answer of its own.
      if (!isChoosingFlowers()) this.flowerHousePlant = planting.withKnownPlayers(this.flowerHousePlant);
      // Reported even when the new data were not taken, because the wait announced by `OnP` is
      // over either way.
      this.ReP(1);
    };
    this.OnP(1);
    void GameLogic.Modules.Guild.req_flowerHouseInfo(this.flowerHouse.id, onData, this.FailP);
  }

  override OnEnterDone(): void {
    this.parts.txtTitle.text = houseName(this.flowerHouse);
    if (this.flowerHouse.startTime > 0) this.startCountdown();
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    // A tap on a slot, empty or not, does the same as the button for choosing flowers.
    this.parts.plant.show(this.flowerHousePlant?.plantPosMap ?? [], (cell, { pos, flowerId }) => {
      cell.InitFLowerPos(pos, flowerId);
      cell.RegisterClickFunction(this.chooseFlowers, this);
    });
    this.refreshMembers();
  }

  private refreshMembers(): void {
    // The collect request calls this when its answer comes, and by then the screen may be gone.
    if (!this.flowerHousePlant || !this.isValid) return;
    const { tip, userNode, userList, txtTip } = this.parts;
    const { OtherUserPlantMap: planters, plantPosMap } = this.flowerHousePlant;
    // One empty slot is enough for the other hint: flowers 7 and 0 are not full, 7 and 9 are.
    const isFull = plantPosMap.every(({ flowerId }) => flowerId !== NO_FLOWER);
    tip.active = planters.length === 0;
    userNode.active = !tip.active;
    userList.show(planters, (cell, planter) => cell.InitOtherUser(planter));
    // Asked for after the rows are in place, so that they can hear the update event. Until a
    // profile is there, a row shows only its rewards.
    this.flowerHousePlant.LoadOtherUserPlantMap();
    txtTip.text = localize(isFull ? tlan('guild_planting_tip2') : tlan('guild_planting_tip1'));
  }

  // The time

  private startCountdown(): void {
    const { endTime, cfg } = this.flowerHouse;
    this.parts.txtTime.countTo(endTime, {
      format: formatTimespan,
      // The bar runs down with the time: 900 seconds left of a `cfg.time` of 3600 give 0.25.
      // Without a config it stays at 0.
      onTick: (seconds) => {
        this.parts.progress.progress = cfg ? seconds / cfg.time : 0;
      },
      onEnd: () => this.onRunOver(),
    });
  }

  private onRunOver(): void {
    // Read before the screen closes, so that the request at the end does not depend on the
    // parameters of a closed view.
    const { id } = this.flowerHouse;
    // The choice belongs to the run that is over, so it must not stay open after this screen.
    UIManager.Instance.CloseView(ViewType.PlantHouseSelectView);
    // Also while the planting data are still awaited.
    this.SetEnableClose(true);
    this.SelfClose();
    TipsUtil.ShowFloat('花房已结束');
    void GameLogic.Modules.Guild.req_flowerHouse(id);
  }

  // Actions

  private chooseFlowers(): void {
    if (!this.flowerHousePlant) return;
    // The choice may call this after the info screen has closed.
    const reload = () => this.isValid && this.load();
    const params = { plantPosMap: this.flowerHousePlant.plantPosMap, flowerHouse: this.flowerHouse, reload };
    UIManager.Instance.Open(ViewType.PlantHouseSelectView, { params });
  }

  private onPlanted({ Params1: result }: EventPayload<EventID.GUILD_PLANTHOUSE_ALLPLANTPOS_UPDATE>): void {
    const planting = this.flowerHousePlant;
    const { uId, pReward } = result.userData;
    if (!planting || result.houseId !== this.flowerHouse.id) return;
    // A slot that no longer holds the answered flower has been changed since the request. If slots
    // 1 and 2 are answered and slot 2 has changed, slot 1 alone is merged while the choice is
    // open; with the choice closed the whole answer is dropped.
    const unchanged = result.plantData.filter((slot) => planting.HoldsFlower(slot));
    // Flowers chosen since then have an answer of their own, now or when the choice is closed.
    if (unchanged.length < result.plantData.length && !isChoosingFlowers()) return;
    planting.AddPlantPosMap(unchanged);
    // The role is taken from the guild's own data and not from the answer.
    const powerId = GameLogic.Modules.Guild.guildData?.mePowerId;
    // The player is listed only while the planting earns something. An answer with neither reward,
    // absent or empty, takes the entry out.
    if (pReward.fReward || pReward.eReward) planting.AddUserPlantData({ uId, pReward, powerId });
    else planting.RemoveUserPlantData();
    // The preview that came with the screen is of the flowers before these.
    planting.previewReward = pReward.fReward || planting.previewReward;
    this.refreshMembers();
  }

  private collect(): void {
    const { Guild, Flowers } = GameLogic.Modules;
    const planting = this.flowerHousePlant;
    if (!planting) return;
    const intervals = planting.plantPosMap.map(({ flowerId, flowerLv }) =>
      flowerId === NO_FLOWER ? 0 : Flowers.FlowerPlantTime(flowerId, flowerLv),
    );
    // The tap goes to the server once the quickest slot's interval has passed since the house
    // started: 600 and 900 give 600. An empty slot counts as 0, so with one the server decides at
    // once. Without slots `Math.min()` would be Infinity and refuse every tap, hence the 0.
    const shortest = intervals.length > 0 ? Math.min(...intervals) : 0;
    if (ZqCore.now - this.flowerHouse.startTime < shortest) {
      TipsUtil.ShowFloat('暂无可领取的奖励');
      return;
    }
    void Guild.req_flowerHousePlantReward(this.flowerHouse.id, () => {
      // It may have been fetched anew since the tap.
      this.flowerHousePlant?.RemoveUserPlantData();
      this.refreshMembers();
    });
  }

  private preview(): void {
    if (!this.flowerHousePlant) return;
    // Parsed at the tap, so a planting answered since the load is already in the preview.
    previewRewards(this.flowerHouse, PropUtil.GetPropCount_ByString_Total(this.flowerHousePlant.previewReward));
  }
}
