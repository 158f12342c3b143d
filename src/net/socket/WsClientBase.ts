/** Where a client reports its socket's events. */
export interface WsHandlers {
  onopen(): void;
  onmessage(frame: string): void;
  onerror(): void;
  onclose(): void;
}

/** The address and the handlers of one connection. It knows nothing of frames or of reconnecting. */
export abstract class WsClientBase {
  /** True from the open event until the next error or close. */
  isConnected = false;
  protected url = '';
  /** Read when an event arrives, so a later `Init` redirects the events of a live socket. */
  protected wsfunc: WsHandlers | undefined;

  get Url(): string {
    return this.url;
  }

  /** The address without its token, for the log. */
  get PublicUrl(): string {
    return this.url.replace(/[?&]token=.*$/, '');
  }

  /** Opens nothing; the next `connect` uses the address. */
  Init(url: string, handlers: WsHandlers): void {
    this.url = url;
    this.wsfunc = handlers;
  }
}
