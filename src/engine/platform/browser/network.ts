import { type HttpClient, HttpFailure, type Socket, type SocketClient, type SocketHandlers } from '../Platform';

export const browserHttp: HttpClient = {
  async send({ method, url, headers, body, timeoutMs }) {
    const abort = new AbortController();
    const timeout = timeoutMs ? setTimeout(() => abort.abort(), timeoutMs) : undefined;
    const isOffline = !navigator.onLine;
    try {
      const response = await fetch(url, { method, headers, body: body?.slice(), signal: abort.signal });
      return { status: response.status, body: new Uint8Array(await response.arrayBuffer()) };
    } catch {
      throw abort.signal.aborted ? new HttpFailure('timeout') : new HttpFailure('network', isOffline);
    } finally {
      clearTimeout(timeout);
    }
  },
};

/** How the browsers tell of a script that did not arrive, and not of one that threw. */
const LOST_SCRIPT = /dynamically imported module|importing a module script/i;

export async function importScript<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (reason) {
    throw LOST_SCRIPT.test(String(reason)) ? new HttpFailure('network') : reason;
  }
}

export const browserSockets: SocketClient = {
  open(url, handlers) {
    try {
      return connect(new WebSocket(url), handlers);
    } catch {
      // A malformed or forbidden address fails like any other connection.
      setTimeout(() => {
        handlers.onError();
        handlers.onClose();
      });
      return { state: 'closed', send() {}, close() {} };
    }
  },
};

function connect(socket: WebSocket, handlers: SocketHandlers): Socket {
  socket.binaryType = 'arraybuffer';
  socket.onopen = () => handlers.onOpen();
  socket.onerror = () => handlers.onError();
  socket.onclose = () => handlers.onClose();
  socket.onmessage = ({ data }: MessageEvent<string | ArrayBuffer>) =>
    handlers.onMessage(typeof data === 'string' ? data : new TextDecoder().decode(data));
  return {
    get state() {
      if (socket.readyState === WebSocket.CONNECTING) return 'connecting';
      return socket.readyState === WebSocket.OPEN ? 'open' : 'closed';
    },
    send(text) {
      if (socket.readyState === WebSocket.OPEN) socket.send(text);
    },
    close: (code, reason) => socket.close(code, reason),
  };
}
