/*
 * Stores a player's profile rows and event counters, keyed by number. The constructor creates
 * every row with a default, and later data is written into those same objects, so a row once
 * obtained stays current. Loading and setting are silent; `catchUp` compares with what is stored
 * and emits events for the differences. `onSecondLoop` consults the one bag in
 * `GameLogic.Modules`, so it fits only the own player's model.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { NormalEventTime, NormalProfile, type ProfileBase, WaterProfile } from './ProfileBase';
import {
  DECORATION_ROWS,
  DecorationType,
  EventTimeType,
  NO_TIME,
  type ProfileKey,
  ProfileType,
  type ProfileValue,
  type ProfileValues,
} from './ProfileType';
import type { ProfileRecord } from './playerApi';

/**
 * These keys have a row from construction on, which is why `GetProfile` can promise a result for
 * them.
 */
type RowKey = Exclude<ProfileKey, ProfileType.My_Guild_Name>;

/**
 * Also decides which rows exist: `store` drops a key that is not listed here.
 */
const DEFAULT_ROWS: Pick<ProfileValues, RowKey> = {
  [ProfileType.OpenID]: '',
  [ProfileType.Water]: 0,
  [ProfileType.Head_Id]: 0,
  [ProfileType.UserName]: 0,
  [ProfileType.Guide]: '',
  [ProfileType.Head_Frame]: 0,
  [ProfileType.User_title]: 0,
  [ProfileType.User_Background]: 0,
  [ProfileType.ChatBubble]: 0,
  [ProfileType.PlatForm]: '',
  [ProfileType.OS]: '',
  [ProfileType.User_Flower]: '',
  [ProfileType.UserSignature]: '',
  [ProfileType.Npc_Order_count]: 0,
  [ProfileType.My_Guild_ID]: -1,
  [ProfileType.Function_close]: '',
};

/**
 * Present from the start, so `AddEventTime` can count on them before the server has sent any.
 */
const DEFAULT_COUNTERS = [
  EventTimeType.FreeWater1,
  EventTimeType.FreeWater2,
  EventTimeType.ADWater,
  EventTimeType.NPC_Commit,
];

/** Everybody wears one of each of these; only the title may be missing. */
const TYPES_WITH_DEFAULT = [
  DecorationType.Head,
  DecorationType.HeadFrame,
  DecorationType.Background,
  DecorationType.ChatBubble,
] as const;

const DECORATIONS: readonly number[] = Object.values(DECORATION_ROWS);

/**
 * Rows not named here, water among them, change without an event.
 */
function announce(row: number): void {
  if (DECORATIONS.includes(row)) EventMgr.emit(EventID.ROLE_EQUIP_CHANGED, { Params1: row });
  else if (row === ProfileType.UserName) EventMgr.emit(EventID.USER_NAME_CHANGED);
  else if (row === ProfileType.UserSignature) EventMgr.emit(EventID.USER_SIGN_CHANGED);
  else if (row === ProfileType.User_Flower) EventMgr.emit(EventID.USER_SHOWFLOWER_CHANGED);
}

/** One player's profile rows and event counters, with defaults for what the server leaves out. */
export class ProfileModel {
  /**
   * The same object serves as the `Water` row, so a write through either is seen by both.
   */
  readonly waterInfo = new WaterProfile({ infoType: ProfileType.Water, info: 0 });
  private readonly rows = new Map<number, ProfileBase<ProfileValue>>();
  private readonly counters = new Map<number, NormalEventTime>();

  constructor() {
    for (const [key, info] of Object.entries(DEFAULT_ROWS)) {
      // `Object.entries` gives keys as text, while the map is looked up by number: "2" must become
      // 2.
      const infoType = Number(key);
      this.rows.set(infoType, infoType === ProfileType.Water ? this.waterInfo : new NormalProfile({ infoType, info }));
    }
    for (const infoType of DEFAULT_COUNTERS) this.SetEventTime({ infoType, info: 0 });
  }

  get waterCount(): number {
    return this.waterInfo.info;
  }

  InitProfile(rows: readonly ProfileRecord[]): void {
    for (const { infoType, info, time } of rows) this.store(infoType, info, time);
  }

  InitEventTime(rows: readonly ProfileRecord<number>[]): void {
    for (const row of rows) this.SetEventTime(row);
  }

  /** Takes over what differs, and announces it. The counters of a new day are left out by the server. */
  catchUp({ profileInfo, eventTimes }: StartUpData): void {
    for (const { infoType, info, time } of profileInfo) {
      // Compared as JSON because the favourite flowers are an object, and a freshly received one
      // is never identical to the stored one.
      const isNews = JSON.stringify(this.rows.get(infoType)?.info) !== JSON.stringify(info);
      // Water is stored even at an equal count, since its regeneration time may have moved.
      if (isNews || infoType === ProfileType.Water) this.store(infoType, info, time);
      if (isNews) announce(infoType);
    }
    // Must come before the new counts are set. A counter that stood at 3 and is missing from the
    // data ends at 0.
    for (const counter of this.counters.values()) counter.SetInfo(0);
    this.InitEventTime(eventTimes);
  }

  /**
   * Emits nothing, so the caller has to announce the change. Leaving out `time` resets it to
   * `NO_TIME` instead of keeping the old one.
   */
  SetProfile<K extends ProfileKey>(key: K, value: ProfileValues[K], time?: number): void {
    this.store(key, value, time);
  }

  GetProfile<K extends RowKey>(key: K): ProfileBase<ProfileValues[K]>;
  GetProfile<K extends ProfileKey>(key: K): ProfileBase<ProfileValues[K]> | undefined;
  GetProfile(key: ProfileType): ProfileBase<ProfileValue> | undefined;
  GetProfile(key: ProfileType): ProfileBase<ProfileValue> | undefined {
    return this.rows.get(key);
  }

  SetEventTime(row: ProfileRecord<number>): void {
    const counter = this.counters.get(row.infoType);
    // Only the count is replaced; an existing counter keeps its object and its time.
    if (counter) counter.SetInfo(row.info);
    else this.counters.set(row.infoType, new NormalEventTime(row));
  }

  GetEventTimeValue(key: number): number {
    return this.counters.get(key)?.info ?? 0;
  }

  /**
   * A key without a counter is ignored, and the count is not kept for later.
   */
  AddEventTime(key: number, count: number): void {
    this.counters.get(key)?.AddInfo(count);
  }

  /** Takes off the decorations that the bag no longer holds. The server does the same by itself. */
  onSecondLoop(): void {
    const { Bag, Global } = GameLogic.Modules;
    const title = this.GetProfile(ProfileType.User_title);
    if (title.info > 0 && !Bag.GetItemDataByItemID(title.info)) {
      title.SetInfo(0);
      EventMgr.emit(EventID.ROLE_EQUIP_CHANGED, { Params1: ProfileType.User_title });
    }
    const defaultOf = (type: DecorationType) => Global.getDefaultRoleEquipBySubType(type).itemId;
    const defaults = TYPES_WITH_DEFAULT.map(defaultOf);
    for (const type of TYPES_WITH_DEFAULT) {
      const key = DECORATION_ROWS[type];
      const worn = this.GetProfile(key).info;
      // Defaults count as owned without being in the bag. After a reset the row holds a default,
      // so the next pass leaves it alone and the event is not repeated.
      if (defaults.includes(worn) || Bag.GetItemDataByItemID(worn)) continue;
      this.SetProfile(key, defaultOf(type));
      EventMgr.emit(EventID.ROLE_EQUIP_CHANGED, { Params1: key });
    }
  }

  private store(key: number, value: ProfileValue, time = NO_TIME): void {
    const row = this.rows.get(key);
    if (!row) Logger.info(`The profile has no row ${key}`);
    row?.SetInfo(value);
    row?.SetTime(time);
  }
}
