import { Logger } from '@/base/Logger';
import { Component, type Node } from '@/engine';
import { RedPointManager, type RedPointParams } from './RedPointManager';
import { RedpointID } from './RedpointID';

export interface RedPointParts {
  /** The id that the badge listens to; without one it is only checked by hand, or after `SetID`. */
  readonly ID?: number;
  /** The dot; the badge's own node when absent. */
  readonly redPointNode?: Node;
  /** Checks as soon as the badge loads. Otherwise the dot is hidden until the first emit or `check`. */
  readonly isInitActive?: boolean;
}

/** A badge: it shows its dot while `checkRedPointState` holds, and asks again whenever its id is emitted. */
export abstract class RedPointBase<Parts extends RedPointParts = RedPointParts> extends Component<Parts> {
  ID: number = this.parts.ID ?? RedpointID.None;
  /** The record of the last emit that reached this badge. */
  protected params: RedPointParams | undefined;
  private redpointid = 0;
  private wasChecked = false;

  constructor(node: Node, parts: Parts) {
    super(node, parts);
    // A dot is built hidden, and a hidden node never loads. The load hides it again.
    if (!parts.redPointNode) node.active = true;
  }

  get RedPointNode(): Node {
    return this.parts.redPointNode ?? this.node;
  }

  protected get redPointManager(): RedPointManager {
    return RedPointManager.Instance;
  }

  /** Only reads. */
  abstract checkRedPointState(): boolean;

  override onLoad(): void {
    this.register();
    // A cell may be given its subject before it joins the tree; that answer must survive the load.
    if (this.parts.isInitActive || this.wasChecked) this.check();
    else this.SetActive(false);
  }

  /** Gives an id to a badge that has none. */
  SetID(id: number): void {
    if (this.ID > RedpointID.None) return;
    this.ID = id;
    this.register();
  }

  SetActive(shown: boolean): void {
    this.RedPointNode.active = shown;
  }

  onCheckByParam(params: RedPointParams): void {
    this.params = params;
    this.check();
  }

  check(): void {
    this.wasChecked = true;
    // A badge that is its own dot cannot load while it is hidden, and must hear its id all the same.
    this.register();
    const shown = this.checkRedPointState();
    if (this.node.isValid) this.SetActive(shown);
    else Logger.info(`Badge ${this.ID} is gone: ${shown}, ${this.params?.param1}`);
  }

  private register(): void {
    if (this.ID <= RedpointID.None || this.redpointid > 0) return;
    const { ID } = this;
    this.redpointid = this.redPointManager.On(ID, this.onCheckByParam, this);
    this.addCleanup(() => this.redPointManager.off(ID, this.redpointid));
  }
}
