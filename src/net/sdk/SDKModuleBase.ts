import { Logger } from '@/base/Logger';
import type { SDK_CMD, SDKModel_res } from './SDKMessage';
import type { SDKSenderBase } from './SDKSenderBase';

/** Base of the families of requests to the host app. */
export abstract class SDKModuleBase {
  protected constructor(
    readonly sender: SDKSenderBase,
    private readonly cmd: SDK_CMD,
  ) {
    sender.AddCmdListern(cmd, this);
  }

  /** Receives what the host sends to this family of its own accord. */
  onPush(_model: SDKModel_res): void {}

  /**
   * Sends one request. A failure is logged here, which also marks the promise as handled:
   * whoever waits for it sees the rejection, and whoever does not may simply drop it.
   */
  protected send<Reply = unknown>(subcmd: number, data?: unknown): Promise<SDKModel_res<Reply>> {
    const reply = this.sender.Send(this.cmd, { subcmd, data });
    reply.catch(() => Logger.NetError(`cmd:${this.cmd} subcmd:${subcmd}`, 'SDK request failed '));
    // The bridge boundary: the host is trusted to answer with the fields it documents.
    return reply as Promise<SDKModel_res<Reply>>;
  }
}
