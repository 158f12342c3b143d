import type { Connection } from '@server/StandIn';
import type { HttpCall, HttpClient, HttpFailure, HttpResponse, Socket, SocketClient, SocketHandlers } from '@/engine';
import { HEADLESS_ORIGIN } from '@/engine/testing';
import type { TestWorld } from './TestWorld';

const BROKEN_CONNECTION = 0;

/** Carries one client's real URLs and frame texts to the stand-in. A reply takes one frame and a push two. */
export class InProcessNetwork implements HttpClient, SocketClient {
  private readonly connections = new Set<Connection>();
  private cut = false;

  /** `Failure` is the class of the client's own copy of the engine. */
  constructor(
    private readonly world: TestWorld,
    private readonly Failure: typeof HttpFailure,
  ) {}

  send({ method, url, headers, body, timeoutMs }: HttpCall): Promise<HttpResponse> {
    const { clock, server } = this.world;
    return new Promise((resolve, reject) => {
      // Stays pending for good, as a page that is gone gets no answer.
      if (this.cut) return;
      const timeout = timeoutMs ? clock.setTimeout(() => reject(new this.Failure('timeout')), timeoutMs) : undefined;
      const request = { method, url: new URL(url, HEADLESS_ORIGIN).href, headers, body };
      void server.handleHttp(request).then((response) =>
        this.nextFrame(() => {
          // Cleared only on delivery, so a timeout that fires first wins and the late answer
          // changes nothing.
          clock.clearTimeout(timeout);
          if (response.status === BROKEN_CONNECTION) reject(new this.Failure('network'));
          else resolve(response);
        }),
      );
    });
  }

  open(url: string, handlers: SocketHandlers): Socket {
    let state: Socket['state'] = 'connecting';
    const deliver = (action: () => void) => this.nextFrame(() => this.nextFrame(action));
    const end = () =>
      deliver(() => {
        if (state === 'closed') return;
        state = 'closed';
        handlers.onClose();
      });
    const receive = (text: string) => deliver(() => state === 'open' && handlers.onMessage(text));
    const connection = this.cut ? undefined : this.world.server.connect(url, { send: receive, close: end });
    if (connection) {
      this.connections.add(connection);
      this.nextFrame(() => {
        state = 'open';
        handlers.onOpen();
      });
    } else {
      this.nextFrame(() => handlers.onError());
      end();
    }
    return {
      get state() {
        return state;
      },
      send: (text) => this.nextFrame(() => connection?.receive(text)),
      close() {
        connection?.close();
        end();
      },
    };
  }

  /** The page is gone: its sockets close and it hears nothing more. */
  shutDown(): void {
    // Set first, so that closing the connections is not reported to the page's handlers.
    this.cut = true;
    for (const connection of this.connections) connection.close();
  }

  private nextFrame(action: () => void): void {
    this.world.clock.setTimeout(() => this.cut || action(), 0);
  }
}
