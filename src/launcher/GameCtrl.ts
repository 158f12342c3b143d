import { CDHelper } from '@/base/CDHelper';
import { Logger } from '@/base/Logger';
import { makePersistent } from '@/base/NodeUtil';
import { ResLoader } from '@/base/ResLoader';
import { Component, isValid } from '@/engine';
import { Account } from '@/net/Account';
import { HeartBeat } from '@/net/socket/HeartBeat';
import { ZqCore } from './ZqCore';

export enum GameState {
  None = 0,
  /** Logging in, or waiting for the player to start. */
  Launch = 1,
  /** The game logic is loading, or a scene change is under way. */
  Loading = 2,
  /** The player is on a map. */
  GameRuning = 3,
}

const ENDLESS = 0;

/** The persistent root of a run: its state, account, global loader and heartbeat, and the game logic's two loops. */
export class GameCtrl extends Component {
  private static live: GameCtrl | undefined;

  static get Instance(): GameCtrl {
    if (!GameCtrl.live) throw new Error('GameCtrl未初始化');
    return GameCtrl.live;
  }

  readonly account = new Account();
  /** Never released. */
  readonly resLoader = new ResLoader();
  private readonly heartbeat = new HeartBeat();
  private state = GameState.None;

  get State(): GameState {
    return this.state;
  }

  get IsGameRuning(): boolean {
    return this.state === GameState.GameRuning;
  }

  override onLoad(): void {
    if (isValid(GameCtrl.live)) {
      this.node.destroy();
      Logger.info(`已经拥有一个GameCtrl单例，不能再拥有:${this.node.name}`);
      return;
    }
    makePersistent(this.node, 'GameCtrl');
    GameCtrl.live = this;
  }

  override update(dt: number): void {
    if (this.IsGameRuning) ZqCore.fixedUpdate(dt);
  }

  SetState(state: GameState): void {
    Logger.info(`gamestate:${state}`);
    this.state = state;
  }

  /** Starts the one-second loop, for good. Ticks outside the running state are dropped, not made up. */
  engine_start(): void {
    CDHelper.Instance.Loop(this.onSecond, this, ENDLESS, 1);
  }

  heartbeat_start(): void {
    this.heartbeat.Start();
  }

  heartbeat_stop(): void {
    this.heartbeat.Stop();
  }

  private onSecond(): void {
    if (this.IsGameRuning) ZqCore.second_loop();
  }
}
