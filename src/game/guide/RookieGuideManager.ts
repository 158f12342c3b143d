import { completed } from '@/base/Completion';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { patiently } from '@/engine';
import { App } from '@/launcher/App';
import { GameCtrl } from '@/launcher/GameCtrl';
import { FailureText, withRetry } from '@/ui/FailureMessage';
import { UIManager } from '@/ui/UIManager';
import type { AnyView } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import { ActionCtrl } from './ActionCtrl';
import { NEWCOMER_LEVEL, RookieStep } from './RookieStep';
import type { RookieStep1View } from './tutorial/rookie/RookieStep1View';

const ARRIVAL_STORY = 10001;
const GREENHOUSE_STORY = 10002;
const OPENING_STORY = 10003;
const CULTIVATION_GUIDE = 100201;

/** Leads a new player through intro, naming and first flower, picking up where they left off. */
export class RookieGuideManager extends ModuleManagerBase {
  private rookieStep = RookieStep.Step0;
  private intro: RookieStep1View | undefined;

  static get Instance(): RookieGuideManager {
    return RookieGuideManager.GetInstance();
  }

  get CurrentRookieStep(): RookieStep {
    return this.rookieStep;
  }

  /** The server's record goes before the device's. */
  override __AfterStart__(): void {
    const { guideId = 0 } = GameCtrl.Instance.account;
    this.rookieStep = guideId > 0 ? guideId : ZqLocalSave.GetNumber(ZqLocalSaveKey.ROOKIESTEP);
  }

  /** Tells whether the script is due; the intro view is then open, and `PlayStep` must follow. */
  async RunRookie(): Promise<boolean> {
    const isDue = this.rookieStep < RookieStep.Step3Finish && GameLogic.Modules.User.userInfo.level === NEWCOMER_LEVEL;
    if (isDue) await this.openIntro();
    return isDue;
  }

  async PlayStep(complete: () => void): Promise<void> {
    takeScreen();
    if (this.rookieStep === RookieStep.Step0) await this.playIntro();
    if (this.rookieStep <= RookieStep.Step1Rename) {
      await playStory(ARRIVAL_STORY);
      await askForName();
      this.save(RookieStep.Step2Guide);
    }
    if (this.rookieStep <= RookieStep.Step2Guide) {
      await playStory(GREENHOUSE_STORY);
      await this.playGuide();
      await playStory(OPENING_STORY);
    }
    closeIntro();
    complete();
  }

  /** With `TestPlayStep`, shows the intro alone to any player. */
  async TestRookie(): Promise<boolean> {
    await this.openIntro();
    return true;
  }

  async TestPlayStep(complete: () => void): Promise<void> {
    takeScreen();
    await this.playIntro();
    closeIntro();
    complete();
  }

  /** Opens beneath the curtain, which can wait for the network. An intro that cannot be loaded is left out. */
  private async openIntro(): Promise<void> {
    const open = () =>
      completed<AnyView>((openCallBack) => UIManager.Instance.Open(ViewType.RookieStep1View, { openCallBack }));
    // The view's class lies in a bundle of its own, so only its type is known here.
    this.intro = (await patiently(open, () => true).catch(() => undefined)) as RookieStep1View | undefined;
  }

  private async playIntro(): Promise<void> {
    const { intro } = this;
    if (App.usetovek) intro?.SpeedUp();
    if (intro) await new Promise<void>((resolve) => intro.PlayAnim(resolve));
    this.save(RookieStep.Step1Rename);
  }

  private async playGuide(): Promise<void> {
    const { Guide } = GameLogic.Modules;
    EventMgr.emit(EventID.ROOKIESTEP_STATE, { Params1: false });
    const guide = Guide.Play(CULTIVATION_GUIDE) ? Guide.currentGuideInfo : undefined;
    this.save(RookieStep.Step3Finish);
    if (guide) await new Promise<number>((resolve) => guide.registerEvent(resolve, this));
  }

  private save(step: RookieStep): void {
    this.rookieStep = step;
    ZqLocalSave.SetNumber(ZqLocalSaveKey.ROOKIESTEP, step);
  }
}

function takeScreen(): void {
  void ActionCtrl.Instance.SetScreenBlock();
  EventMgr.emit(EventID.ROOKIESTEP_STATE, { Params1: true });
}

function closeIntro(): void {
  UIManager.Instance.CloseView(ViewType.RookieStep1View);
}

/** Whoever awaits this goes on only after the story has given up the mask, and so may raise it again. */
function playStory(storyId: number): Promise<void> {
  return new Promise((resolve) => ActionCtrl.Instance.PlayDialogue(storyId).SetFinishHandler(resolve));
}

function askForName(): Promise<void> {
  const ask = () =>
    new Promise<void>((okFunc, reject) => {
      UIManager.Instance.openView(ViewType.RookieUserNameChangeView, (error) => error && reject(error), { okFunc });
    });
  return withRetry(FailureText.Load, ask);
}
