import { UIViewBase } from '@/ui/UIViewBase';
import { uiSpineUrls } from '@/widgets/SimpleAnim';
import type { SimpleSpine } from '@/widgets/SimpleSpine';

const INTRO = 'rookie_intro';
const FAST = 3;

/** The intro animation. It stays open as the backdrop of the newcomer's first stories. */
export class RookieStep1View extends UIViewBase<{ readonly spine: SimpleSpine }> {
  private loaded = Promise.resolve();

  override OnEnterStart(): void {
    this.loaded = this.parts.spine.async_do_loadRemoteSpine(uiSpineUrls(INTRO)).catch(() => undefined);
  }

  /** An animation that could not be loaded counts as played. */
  PlayAnim(done: () => void): void {
    const { spine } = this.parts;
    void this.loaded.then(() => {
      if (!spine.spine.data) return done();
      spine.SetComplete(done);
      spine.SetAnimation('animation');
    });
  }

  SpeedUp(): void {
    this.parts.spine.spine.timeScale = FAST;
  }
}
