/**
 * Calls travel each by itself, so replies cross and a player taps again while waiting. For the calls about one subject
 * this keeps an action from starting twice, and tells which answers an action has made worthless.
 */
export class CallOrder {
  /** Of the actions that touch many features. Their changes count for every other order, too. */
  static readonly common = new CallOrder();

  private readonly underway = new Set<string>();
  private actionsEnded = 0;
  private news = 0;
  private waiting: (() => void)[] = [];

  /** Gives back what to call when the action has ended, whatever its outcome; nothing while one of these is underway. */
  begin(...actions: readonly string[]): (() => void) | undefined {
    if (actions.some((action) => this.underway.has(action))) return undefined;
    for (const action of actions) this.underway.add(action);
    return () => {
      for (const action of actions) this.underway.delete(action);
      this.actionsEnded++;
      if (this.underway.size > 0) return;
      for (const resume of this.waiting.splice(0)) resume();
    };
  }

  /** For a change that comes from elsewhere, such as a push: what was asked before it has to be asked again. */
  noteChange(): void {
    this.news++;
  }

  /** Tells, once no action is underway, whether one has ended or `noteChange` was called since the call of `watch`. */
  watch(): (heedsNews: boolean) => Promise<boolean> {
    const orders = [this, CallOrder.common].map((order) => ({ order, ended: order.actionsEnded, news: order.news }));
    return async (heedsNews) => {
      for (const { order } of orders) await order.quiet();
      return orders.some(
        ({ order, ended, news }) => order.actionsEnded !== ended || (heedsNews && order.news !== news),
      );
    };
  }

  /** Resolves once no action is underway. */
  async quiet(): Promise<void> {
    while (this.underway.size > 0) await new Promise<void>((resume) => this.waiting.push(resume));
  }
}
