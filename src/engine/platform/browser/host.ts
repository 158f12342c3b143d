import { Signal } from '../../scene/Signal';
import type { HostBridge } from '../Platform';

declare global {
  interface Window {
    /** Injected by the app that embeds the game, before the page loads. */
    flowerShopHost?: { send(channel: string, text: string): void };
    /** Called by that app with its replies and pushes. */
    onFlowerShopHostMessage?: (kind: string, text: string) => void;
  }
}

/** The bridge to the embedding app, if there is one. */
export function findHost(): HostBridge | undefined {
  const injected = window.flowerShopHost;
  if (!injected) return undefined;
  const messages = new Signal<[kind: string, text: string]>();
  window.onFlowerShopHostMessage = (kind, text) => messages.emit(kind, text);
  return {
    send: (channel, text) => injected.send(channel, text),
    onMessage: (callback) => messages.on(callback),
  };
}
