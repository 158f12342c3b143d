import { Dictionary } from '@/base/Dictionary';
import { Logger } from '@/base/Logger';
import { type Point, Vec2 } from '@/engine';
import type { GuildInfo } from '@/game/guild/GuildInfo';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { HomeUserPosition } from './HomeUserPosition';

export enum HomeType {
  Person = 'Home',
  Guild = 'Guild',
}

/** The map of every guild's home. */
export const GUILD_SCENE = 'map4';

export type HomePlants = NonNullable<ShowUserInfo_Data['plant']>;
export type HomeSellTables = NonNullable<ShowUserInfo_Data['ikebanaList']>;

/** Another player who stands in the home. */
export interface HomeUserData {
  readonly userid: number;
  /** Where they last went, if that is known. */
  point: Point;
  /** With the worn clothes; absent until it has been fetched. */
  showUserInfo?: ShowUserInfo_Data;
}

/** One home: whose it is, what its map is built from, and who else is there. */
export class HomeData {
  private hostUser: ShowUserInfo_Data | undefined;
  private hostGuild: GuildInfo | undefined;
  private readonly users = new Dictionary<number, HomeUserData>();

  constructor(readonly HomeType: HomeType) {}

  get HostUserInfo(): ShowUserInfo_Data | undefined {
    return this.hostUser;
  }

  get HostGuildInfo(): GuildInfo | undefined {
    return this.hostGuild;
  }

  /** The host's user id; 0 in a guild home. */
  get homeId(): number {
    return this.hostUser?.userId ?? 0;
  }

  /** The id under which the server relays between the players of this home. */
  get groupId(): number {
    return this.hostGuild?.guildId ?? this.homeId;
  }

  get IsMyHome(): boolean {
    return this.hostUser?.isMe ?? false;
  }

  /** Only the president counts a guild's home as their own. */
  get IsMyGuildHome(): boolean {
    return this.hostGuild?.isMyGuild ?? false;
  }

  get Plant(): HomePlants {
    return this.hostUser?.plant ?? [];
  }

  get SellTable(): HomeSellTables {
    return this.hostUser?.ikebanaList ?? [];
  }

  get Deco(): string {
    return (this.hostGuild ?? this.hostUser?.shopInfo?.shopInit)?.decorate ?? '';
  }

  set Deco(layout: string) {
    const record = this.hostGuild ?? this.hostUser?.shopInfo?.shopInit;
    if (record) record.decorate = layout;
  }

  /** In the order of their arrival. */
  get JoinUsers(): HomeUserData[] {
    return this.users.values();
  }

  JoinUser(userId: number): HomeUserData | undefined {
    return this.users.get(userId);
  }

  JoinUsePoint(userId: number): Point {
    return this.users.get(userId)?.point ?? new Vec2();
  }

  setHostUser(host: ShowUserInfo_Data): void {
    this.hostUser = host;
  }

  setHostGuild(host: GuildInfo): void {
    this.hostGuild = host;
  }

  AddGuildDeco(layout: string): void {
    if (this.hostGuild) this.hostGuild.decorate = layout;
  }

  /** A user who is listed already keeps their entry. */
  AddHomeUser({ userId, point }: Pick<HomeUserPosition, 'userId' | 'point'>): void {
    if (!this.users.hasKey(userId)) this.users.add(userId, { userid: userId, point });
  }

  AddHomeUsers(positions: readonly HomeUserPosition[]): void {
    for (const position of positions) this.AddHomeUser(position);
  }

  clearUsers(): void {
    this.users.clear();
  }

  /** The record of a user who is not listed is dropped. */
  LoadHomeJoinUserInfo(record: ShowUserInfo_Data): void {
    const user = this.users.get(record.userId);
    if (user) user.showUserInfo = record;
  }

  LoadHomeJoinUserInfoList(records: readonly ShowUserInfo_Data[]): void {
    for (const record of records) this.LoadHomeJoinUserInfo(record);
  }

  /** Tells whether the list changed. */
  onUserEnter(userId: number, point = new Vec2()): boolean {
    const isNew = !this.users.hasKey(userId);
    this.AddHomeUser({ userId, point });
    Logger.info(isNew ? `${userId}进来了` : `房间里已经有这个人了：${userId}`);
    return isNew;
  }

  /** Tells whether the list changed. */
  onUserLeave(userId: number): boolean {
    const wasListed = this.users.remove(userId);
    Logger.info(wasListed ? `${userId}离开了` : `房间里没有这个用户：${userId}`);
    return wasListed;
  }
}

export function createHomeData(kind: HomeType.Person, host: ShowUserInfo_Data): HomeData;
export function createHomeData(kind: HomeType.Guild, host: GuildInfo): HomeData;
export function createHomeData(kind: HomeType, host: ShowUserInfo_Data | GuildInfo): HomeData {
  const home = new HomeData(kind);
  if ('isMyGuild' in host) home.setHostGuild(host);
  else home.setHostUser(host);
  return home;
}
