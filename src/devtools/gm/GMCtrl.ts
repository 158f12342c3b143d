/*
 * Turns the developer's keys and mouse wheel into calls on GMLogic and its GMTool, and into zoom
 * events for the map. The first instance to load makes its node persistent and subscribes to the
 * input; later ones destroy themselves. Keys pass through onKey, which drops them until the game's
 * modules exist and then splits them into presses and releases.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { makePersistent } from '@/base/NodeUtil';
import { Component, director, isValid, type KeySample, platform, type WheelSample } from '@/engine';
import { ZqDirection } from '@/game/map/ZqConst';
import { ZqCore } from '@/launcher/ZqCore';
import { GMLogic } from './GMLogic';

const PAN_KEYS: Readonly<Record<string, ZqDirection>> = {
  KeyA: ZqDirection.Left,
  KeyW: ZqDirection.Up,
  KeyD: ZqDirection.Right,
  KeyS: ZqDirection.Down,
};
/**
 * Only these codes are subscribed to, so a new shortcut must be added here as well as in a
 * handler.
 */
const KEYS = [...Object.keys(PAN_KEYS), 'F2', 'F3', 'F4', 'F7'];

/** The developer's keys and wheel, for the whole run. */
export class GMCtrl extends Component {
  private static live: GMCtrl | undefined;

  /**
   * Logs and returns undefined before the first instance has loaded, so callers must allow for
   * that.
   */
  static get Instance(): GMCtrl | undefined {
    if (!GMCtrl.live) Logger.info('GMCtrl未初始化');
    return GMCtrl.live;
  }

  /**
   * The field is never set back, so isValid decides whether the instance in it still counts.
   */
  static get IsDontDestroyInit(): boolean {
    return isValid(GMCtrl.live);
  }

  override onLoad(): void {
    // A duplicate must leave before it subscribes, or each key would act twice.
    if (GMCtrl.IsDontDestroyInit) {
      this.node.destroy();
      Logger.info(`已经拥有一个GMCtrl单例，不能再拥有:${this.node.name}`);
      return;
    }
    makePersistent(this.node, 'GMCtrl');
    GMCtrl.live = this;
    this.addCleanup(platform().keyboard.onKeys(KEYS, (key) => this.onKey(key)));
    this.addCleanup(director.wheel.unused.on((turn) => this.onWheel(turn)));
  }

  /**
   * F3 and F7 act on the press, F2 and F4 on the release. The unhandled half of each falls through
   * to pan, which ignores codes without a direction.
   */
  onKeyDown({ code }: KeySample): void {
    if (code === 'F3') GMLogic.GMTool?.showGuideMaker();
    else if (code === 'F7') GMLogic.GMTool?.SwitchMainView();
    else pan(code, true);
  }

  onKeyUp({ code }: KeySample): void {
    if (code === 'F2') GMLogic.SwitchGMView();
    else if (code === 'F4') GMLogic.GMTool?.showHomeCmd();
    else pan(code, false);
  }

  /** A turn away from the developer zooms in. */
  onWheel({ down }: WheelSample): void {
    // The sign is flipped, so a turn with down at 3 emits -3.
    if (ZqCore.isGameRunning) EventMgr.emit(EventID.MAP_ZOOM, { Params1: -down });
  }

  private onKey(key: KeySample): void {
    // Everything behind the keys works on the game's modules.
    if (!ZqCore.GameLogic?.ModuleManager) return;
    if (key.phase === 'down') this.onKeyDown(key);
    else this.onKeyUp(key);
  }
}

/**
 * A press starts the movement and the release of the same key ends it, so both halves must arrive
 * here.
 */
function pan(code: string, active: boolean): void {
  const direction = PAN_KEYS[code];
  if (direction) GMLogic.GMTool?.AutoMoveMap(active, direction);
}
