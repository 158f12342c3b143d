import { once } from 'node:events';
import type { IncomingMessage, RequestListener, Server, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { SOCKET_PATHS } from './http/LoginDesk';
import { splitAddress } from './http/messages';
import { compress, sendFile } from './http/sendFile';
import type { StandIn } from './StandIn';

export interface Listening {
  /** Ends in "/". */
  readonly url: string;
  close(): Promise<void>;
}

const HOST = '127.0.0.1';
const TICK_MS = 20;
/** Far above what the stand-in accepts, so that it can still answer an overlong frame with its own refusal. */
const MAX_SOCKET_PAYLOAD = 1024 * 1024;

/**
 * Puts a stand-in on a loopback port (0 for any free one) with real HTTP and real websockets.
 * `fallback` is asked for the files that the stand-in does not have.
 */
export async function listen(
  standIn: StandIn,
  server: Server,
  port: number,
  fallback?: RequestListener,
): Promise<Listening> {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_SOCKET_PAYLOAD });
  server.on('request', (request, response) => {
    // Reading fails only when the client has gone away in mid-request.
    answer(standIn, request, response, fallback).catch(() => response.destroy());
  });
  server.on('upgrade', (request, socket, head) => {
    // The development server has a socket of its own on this port.
    const isOurs = Object.values(SOCKET_PATHS).some((path) => pathOf(request).startsWith(path));
    if (isOurs || server.listenerCount('upgrade') === 1) upgrade(standIn, sockets, request, socket, head);
  });

  await once(server.listen(port, HOST), 'listening');
  const ticker = setInterval(() => standIn.tick(), TICK_MS);
  const address = server.address();
  return {
    url: `http://${HOST}:${typeof address === 'object' ? address?.port : port}/`,
    async close() {
      clearInterval(ticker);
      for (const client of sockets.clients) client.terminate();
      const closed = new Promise((resolve) => server.close(resolve));
      server.closeAllConnections();
      await closed;
    },
  };
}

function pathOf({ url = '/' }: IncomingMessage): string {
  return splitAddress({ url }).path;
}

async function answer(
  standIn: StandIn,
  request: IncomingMessage,
  response: ServerResponse,
  fallback?: RequestListener,
): Promise<void> {
  const { method = 'GET', url = '/', headers } = request;
  const body = await readBody(request, standIn.settings.maxUploadBytes);
  const reply = await standIn.handleHttp({ method, url, headers, body });
  if (reply.status === 0) response.destroy();
  else if (reply.status === 404 && fallback) fallback(request, response);
  else {
    compress(request, response, () => {
      if (reply.file) sendFile(request, response, reply.file);
      else response.writeHead(reply.status, { ...reply.headers, 'content-length': reply.body.length }).end(reply.body);
    });
  }
}

/** Keeps only enough of an oversized body for the stand-in to see that it is one. */
async function readBody(request: IncomingMessage, limit: number): Promise<Uint8Array> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    if (size <= limit) chunks.push(chunk);
    size += chunk.length;
  }
  return Buffer.concat(chunks);
}

function upgrade(standIn: StandIn, sockets: WebSocketServer, request: IncomingMessage, socket: Duplex, head: Buffer) {
  socket.on('error', () => socket.destroy());
  let client: WebSocket | undefined;
  const connection = standIn.connect(request.url ?? '/', {
    send: (text) => client?.send(text),
    close: () => client?.close(),
  });
  if (!connection) {
    socket.end('HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n', () => socket.destroy());
    return;
  }
  socket.on('close', () => connection.close());
  sockets.handleUpgrade(request, socket, head, (opened) => {
    client = opened;
    opened.on('message', (data) => connection.receive(data.toString()));
    opened.on('error', () => opened.terminate());
  });
}
