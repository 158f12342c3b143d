/*
 * Carries HTTP requests over `fetch` and sockets over `WebSocket`. An HTTP answer resolves
 * whatever its status, so callers must check it; a request without a complete answer rejects with
 * an `HttpFailure`. A socket reports through its handlers, even when it could not be created.
 */
import {
  type HttpCall,
  type HttpClient,
  HttpFailure,
  type HttpResponse,
  type Socket,
  type SocketClient,
  type SocketHandlers,
} from '../Platform';

export const browserHttp = {
  async send({ method, url, headers, body, timeoutMs }: HttpCall, cache?: RequestCache): Promise<HttpResponse> {
    const abort = new AbortController();
    const timeout = timeoutMs ? setTimeout(() => abort.abort(), timeoutMs) : undefined;
    // Noted before the request, so it tells how things stood at the start and not at the failure.
    const isOffline = !navigator.onLine;
    try {
      const response = await fetch(url, { method, headers, body: body?.slice(), cache, signal: abort.signal });
      // Read inside the `try`, so the time limit covers the body too, and a connection that breaks
      // half-way counts as a failure.
      return { status: response.status, body: new Uint8Array(await response.arrayBuffer()) };
    } catch {
      throw abort.signal.aborted ? new HttpFailure('timeout') : new HttpFailure('network', isOffline);
    } finally {
      clearTimeout(timeout);
    }
  },
} satisfies HttpClient;

export const browserSockets: SocketClient = {
  open(url, handlers) {
    try {
      return connect(new WebSocket(url), handlers);
    } catch {
      // A malformed or forbidden address fails like any other connection.
      setTimeout(() => {
        // Runs after `open` has returned, so the caller already holds its socket.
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
      // `WebSocket.send` throws while still connecting. Here such text is dropped, so a caller has
      // to wait for `onOpen`.
      if (socket.readyState === WebSocket.OPEN) socket.send(text);
    },
    close: (code, reason) => socket.close(code, reason),
  };
}
