// The page side of tools/bench/screens.bench.ts. It takes over the frames, so that only those of an opening are timed.
import { everyScreen } from '@tests/harness/everyScreen';
import type { ViewName } from '@tests/harness/Probe';
import { assets, director, platform } from '@/engine';
import { Asset } from '@/engine/assets/Asset';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';

/** Long frames, so that a few of them outlast the opening animation, after which some views fill their lists. */
const FRAME_SECONDS = 0.1;
const OPENING_FRAMES = 6;
const POLL_MS = 10;

let screens = new Map<ViewName, unknown>();
let requests = 0;

function countRequests(): void {
  const { http } = platform();
  const send = http.send.bind(http);
  http.send = (call) => {
    requests++;
    return send(call).finally(() => requests--);
  };
}

async function untilLoaded(view: ViewName): Promise<void> {
  do await new Promise((resolve) => setTimeout(resolve, POLL_MS));
  while (requests > 0 || assets.downloadCount > 0 || UIManager.Instance.checkIsOpening(ViewType[view]));
}

function rest(): void {
  for (let step = 0; step < OPENING_FRAMES; step++) director.step(FRAME_SECONDS);
}

export const screenBench = {
  async prepare(): Promise<ViewName[]> {
    screens = new Map(await everyScreen());
    countRequests();
    // A closed view lets go of its files. They are kept here, since it is a loaded screen that is to be timed.
    Asset.prototype.freeIfUnheld = () => {};
    globalThis.requestAnimationFrame = () => 0;
    return [...screens.keys()];
  },

  async open(view: ViewName): Promise<void> {
    game.probe.open(view, screens.get(view));
    for (let frame = 0; frame < OPENING_FRAMES; frame++) {
      await untilLoaded(view);
      director.step(FRAME_SECONDS);
    }
    if (!UIManager.Instance.checkIsOpened(ViewType[view])) throw new Error(`${view} did not open`);
  },

  closeAll(): void {
    rest();
    for (const view of UIManager.Instance.openedViews) UIManager.Instance.CloseView(view.GetViewType(), true);
    rest();
  },
};
