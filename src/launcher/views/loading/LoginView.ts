/*
 * Shows how far the game's loading has come. On entering, the view gives three callbacks to a
 * GameLoading and starts it; all three end in OnProgress, which updates bar and text together.
 */
import { toFixed, wlan } from '@/base/functions';
import type { Label, ProgressBar } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import { GameLoading } from './GameLoading';

export interface LoginParts {
  readonly progressBar: ProgressBar;
  readonly progressTxt: Label;
}

/** The loading bar. It stays up until the first map replaces the launcher scene. */
export class LoginView extends UIViewBase<LoginParts> {
  private description = '';

  override OnEnterStart(): void {
    const loading = new GameLoading(
      (description, fraction) => this.OnProgressStart(description, fraction),
      (fraction) => this.OnProgress(fraction),
      (fraction) => this.OnProgressDone(fraction),
    );
    void loading.startLogicLoad();
  }

  OnProgressStart(description: string, fraction: number): void {
    // Kept because later progress calls bring only a fraction, while the text is rebuilt each
    // time.
    this.description = description;
    this.OnProgress(fraction);
  }

  OnProgress(fraction: number): void {
    // Loading is not awaited and may still report after this view is gone.
    if (!this.isValid) return;
    this.parts.progressBar.progress = fraction;
    this.parts.progressTxt.text = wlan(this.description, `${toFixed(fraction)}%`);
  }

  OnProgressDone(fraction: number): void {
    this.OnProgress(fraction);
  }
}
