import {
  Box,
  Button,
  Component,
  director,
  FILL_PARENT,
  InputBlocker,
  isValid,
  Label,
  node,
  platform,
  Widget,
} from '@/engine';
import { buttonSizes, buttonSurface, colors, surface, text, textOn } from './kit/theme';

export const FailureText = {
  Load: '资源加载失败，请检查网络后重试',
  Login: '登录失败，请检查网络后重试',
  Request: '连接服务器失败，请检查网络后重试',
  /** For a tip, where the player can do something else meanwhile. */
  Tap: '网络不稳定，请稍后再试',
} as const;

/**
 * The one message for a failure that the game cannot go on without: a text and a retry button, above everything.
 * It needs no bundle, picture or service, so it works from the first frame. Most callers want `withRetry`.
 */
export class FailureMessage extends Component<{ readonly retry: Button }> {
  private static shown: FailureMessage | undefined;

  static get isShowing(): boolean {
    return isValid(FailureMessage.shown);
  }

  /** Failures that come while the message is up share it, and one tap retries them all. */
  static show(message: string, onRetry: () => void): void {
    if (!isValid(FailureMessage.shown)) FailureMessage.shown = FailureMessage.create(message);
    FailureMessage.shown.parts.retry.clicked.once(onRetry);
  }

  private static create(message: string): FailureMessage {
    const { width, height, font } = buttonSizes.normal;
    const retry = node(
      { name: 'retry', y: -80, width, height },
      node({ y: 3 }).with(Label, { ...textOn('green', font), text: '重试' }),
    )
      .with(Box, buttonSurface('green'))
      .addComponent(Button);
    const words = node({ y: 56, width: 520, height: 130 }).with(Label, { ...text.strong, text: message });
    const panel = node({ width: 600, height: 340 }, words, retry).with(Box, surface.panel);
    const root = node({ name: 'FailureMessage' }, panel);
    director.addPersistentRoot(root);
    return root
      .with(Widget, FILL_PARENT)
      .with(Box, { fill: colors.shade })
      .with(InputBlocker)
      .addComponent(FailureMessage, { retry });
  }

  override onLoad(): void {
    // The first listener, so that a retry which fails at once brings up a new message.
    this.parts.retry.clicked.once(() => this.node.destroy());
  }

  /** Stays above the nodes that become persistent later. */
  override lateUpdate(): void {
    this.node.setSiblingIndex(-1);
  }
}

/** Runs `attempt` until it succeeds; after each failure the player gets the message and decides when to try again. */
export async function withRetry<T>(message: string, attempt: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await attempt();
    } catch (reason) {
      // Only an error's text: a rejection's other forms may carry credentials.
      platform().console.warn(message, reason instanceof Error ? reason.message : '');
      await new Promise<void>((retry) => FailureMessage.show(message, retry));
    }
  }
}
