import { addOrGetComponent } from '@/base/NodeUtil';
import { type OnLoadError, ResLoadUtil, type SkeletonUrls } from '@/base/ResLoadUtil';
import { Component, Skeleton, type SkeletonData, type Unsubscribe, WHITE } from '@/engine';

/** What has just completed. */
export interface TrackEntry {
  readonly animation: { readonly name: string };
}

export type SpineCompletion = (spine: SimpleSpine, entry: TrackEntry) => void;

const GREYED = '#636363';

/** Loads a skeleton from the CDN and plays it. Of overlapping loads, the one asked for last wins. */
export class SimpleSpine extends Component<{ readonly spine?: Skeleton } | void> {
  /** The files of the last remote load. */
  atlasUrl = '';
  jsonUrl = '';
  imageUrl = '';
  private skeleton = this.parts?.spine ?? addOrGetComponent(this.node, Skeleton);
  private loadComplete: (() => void) | undefined;
  private playComplete: SpineCompletion | undefined;
  private stopListening = this.listenTo(this.skeleton);
  private latestLoad = 0;

  /** The skeleton on the widget's own node, unless it was given another. */
  get spine(): Skeleton {
    return this.skeleton;
  }

  /** The action runs whenever skeleton data is set through this widget, and at once when there is some already. */
  RegisterSpLoadAction(action: () => void, tar?: object): void {
    this.loadComplete = action.bind(tar);
    if (this.skeleton.data) this.loadComplete();
  }

  setSkeleton(skeleton: Skeleton): void {
    this.latestLoad++;
    this.stopListening();
    this.skeleton = skeleton;
    this.stopListening = this.listenTo(skeleton);
    this.loadComplete?.();
  }

  SetSkeletonData(data: SkeletonData): void {
    this.latestLoad++;
    this.skeleton.data = data;
    this.loadComplete?.();
  }

  /** A failure is logged and leaves what is shown as it is. A load that was overtaken calls nothing. */
  do_loadRemoteSpine(urls: SkeletonUrls, complete?: () => void, onError?: OnLoadError): void {
    const isLatest = this.beginLoad(urls);
    const show = (data: SkeletonData) => {
      if (!isLatest()) return;
      this.SetSkeletonData(data);
      complete?.();
    };
    ResLoadUtil.LoadRemoteSpine(urls, show, this, (error) => isLatest() && onError?.(error));
  }

  /** Rejects when the load fails, or when the widget is destroyed before it ends. */
  async async_do_loadRemoteSpine(urls: SkeletonUrls, isPatient?: boolean): Promise<void> {
    const isLatest = this.beginLoad(urls);
    const data = await ResLoadUtil.LoadRemoteSpine_Promise(urls, this, isPatient);
    if (isLatest()) this.SetSkeletonData(data);
  }

  /** Called at the end of every animation, and of every round of a looping one. */
  SetComplete(complete?: SpineCompletion, tar?: object): void {
    this.playComplete = complete?.bind(tar);
  }

  /** Drops whatever plays or is queued. */
  SetAnimation(animName: string, isLoop = false): void {
    this.skeleton.clearAnimations();
    this.skeleton.setAnimation(animName, isLoop);
  }

  AddAnimation(nextAnimName: string, isLoop = true): void {
    this.skeleton.addAnimation(nextAnimName, isLoop);
  }

  SetPaused(paused: boolean): void {
    this.skeleton.paused = paused;
  }

  SetGrayscale(gray: boolean): void {
    this.skeleton.color = gray ? GREYED : WHITE;
  }

  /** Also calls off a load that is under way. */
  ClearAnim(): void {
    this.latestLoad++;
    this.skeleton.data = undefined;
  }

  private beginLoad(urls: SkeletonUrls): () => boolean {
    [this.atlasUrl, this.jsonUrl, this.imageUrl] = urls;
    const load = ++this.latestLoad;
    return () => load === this.latestLoad;
  }

  private listenTo(skeleton: Skeleton): Unsubscribe {
    return skeleton.completed.on((name) => this.isValid && this.playComplete?.(this, { animation: { name } }));
  }
}
