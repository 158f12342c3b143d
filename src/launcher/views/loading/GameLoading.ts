import { completed, type Progress } from '@/base/Completion';
import { Logger } from '@/base/Logger';
import { localize } from '@/base/localization';
import type { ResLoader } from '@/base/ResLoader';
import type { BundleAsset } from '@/base/ResLoadUtil';
import { platform } from '@/engine';
import { FailureText, withRetry } from '@/ui/FailureMessage';
import { ZqCore } from '../../ZqCore';

const CODE_BUNDLE = 'cb_gamelogic';
/** The share of the bar that the game logic's code takes, and where the bar starts. */
const CODE_SHARE = 0.1;
const FIRST_FRACTION = 0.01;

/** Fetches the game logic's code, then hands itself over for the game logic to drive the same progress bar. */
export class GameLoading {
  readonly Loader: ResLoader = ZqCore.StartScenesHelper.Loader;

  /** Fractions are of the whole bar; a description's {0} stands for the percentage. */
  constructor(
    readonly OnStartProgress: (description: string, fraction: number) => void,
    readonly OnProgress: Progress,
    readonly OnProgressDone: Progress,
  ) {}

  async startLogicLoad(): Promise<void> {
    this.OnStartProgress(localize('LoginView.gamelogic'), FIRST_FRACTION);
    const askedAt = platform().clock.elapsed();
    await withRetry(FailureText.Load, () => this.loadCode());
    Logger.info(`${CODE_BUNDLE}: ${Math.round(platform().clock.elapsed() - askedAt)} ms`);
    this.OnProgressDone(CODE_SHARE);
    ZqCore.watch.Watch('cb_gamelogic bundle load');
    if (!ZqCore.GameLogic) throw new Error(`The bundle ${CODE_BUNDLE} has installed no game logic`);
    ZqCore.GameLogic.SetGameLoadHandler(this);
  }

  private loadCode(): Promise<BundleAsset> {
    const onProgress: Progress = (fraction) => {
      Logger.info(fraction, CODE_BUNDLE);
      this.OnProgress(fraction * CODE_SHARE);
    };
    return completed((done) => this.Loader.preLoadBundle(CODE_BUNDLE, done, onProgress));
  }
}
