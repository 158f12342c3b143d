import { Signal } from '../../scene/Signal';
import type { HostBridge } from '../Platform';

/** What the app that embeds the game and the page leave on the window for each other. */
export interface HostWindow {
  /** Injected by the app, before the page loads. */
  flowerShopHost?: {
    send(channel: string, text: string): void;
    download?(id: number, url: string, fileName: string): void;
  };
  /** Called by that app with its replies and pushes. */
  onFlowerShopHostMessage?: (kind: string, text: string) => void;
  /** Called by that app once for each download: with the path of the file, or with "" and the reason. */
  onFlowerShopHostDownload?: (id: number, path: string, reason?: string) => void;
}

declare global {
  interface Window extends HostWindow {}
}

/** The bridge to the embedding app, if there is one. */
export function findHost(page: HostWindow = window): HostBridge | undefined {
  const injected = page.flowerShopHost;
  if (!injected) return undefined;
  const messages = new Signal<[kind: string, text: string]>();
  page.onFlowerShopHostMessage = (kind, text) => messages.emit(kind, text);

  let lastId = 0;
  const downloads = new Map<number, (path: string, reason?: string) => void>();
  page.onFlowerShopHostDownload = (id, path, reason) => {
    downloads.get(id)?.(path, reason);
    downloads.delete(id);
  };
  return {
    send: (channel, text) => injected.send(channel, text),
    onMessage: (callback) => messages.on(callback),
    download: (url, fileName) =>
      new Promise((resolve, reject) => {
        if (!injected.download) throw new Error('The host downloads no files');
        const id = ++lastId;
        downloads.set(id, (path, reason) => (path ? resolve(path) : reject(new Error(reason))));
        injected.download(id, url, fileName);
      }),
  };
}
