import { type Wss_ChatCmd, Wss_RelayPush, type Wss_RelayReq } from './WssEnums';

const SEPARATOR = '|';

/** A frame for the chat socket. Nothing is escaped: the data is the last field and runs to the end. */
export function buildFrame(type: Wss_RelayReq, id: number, cmd: number, data: string): string {
  return [`${type}${id}`, cmd, data].join(SEPARATOR);
}

/** The type digit of a frame, or undefined when it has none (the answer to a ping). */
export function frameType(frame: string): number | undefined {
  return /^[1-9]/.test(frame) ? Number(frame[0]) : undefined;
}

/** Reads `count` numbers after the type digit (NaN when missing) and keeps the rest as text. */
function readFields(frame: string, count: number): { number(index: number): number; data: string | undefined } {
  const fields = frame.slice(1).split(SEPARATOR);
  return {
    number: (index) => Number.parseInt(fields[index] ?? '', 10),
    data: fields.length > count ? fields.slice(count).join(SEPARATOR) : undefined,
  };
}

/** A received chat message: `8<targetId>|<channel>|<JSON>`. Throws when the data is not JSON. */
export class Wss_ChatData {
  /** The frame type. */
  readonly objectId: number;
  readonly targetId: number;
  readonly chatCmd: Wss_ChatCmd;
  /** The chat's message record; it also names the sender. */
  readonly chatData: unknown;

  constructor(frame: string) {
    const fields = readFields(frame, 2);
    this.objectId = Number.parseInt(frame.charAt(0), 10);
    this.targetId = fields.number(0);
    this.chatCmd = fields.number(1);
    this.chatData = JSON.parse(fields.data ?? '');
  }
}

/** A received relay frame: `<type><groupId>|<command>|<sender>|<data>`. */
export abstract class WssRelayHandlerBase {
  readonly relayType: number;
  readonly groupId: number;
  readonly relayCmd: number;
  readonly senderUserid: number;
  /** The data as received; its form depends on the command. */
  readonly dataJson: string | undefined;

  constructor(frame: string) {
    const fields = readFields(frame, 3);
    this.relayType = Number.parseInt(frame.charAt(0), 10);
    this.groupId = fields.number(0);
    this.relayCmd = fields.number(1);
    this.senderUserid = fields.number(2);
    this.dataJson = fields.data;
  }
}

/** Any received frame other than a chat message. */
export class WssRelayPushData extends WssRelayHandlerBase {
  readonly PushType: Wss_RelayPush = this.relayType;
}

/** A relay frame read as another player's request; `ResType` is absent for the server's own pushes. */
export class WssRelayResData extends WssRelayHandlerBase {
  readonly ResType = [Wss_RelayPush.T3_Home_Relay, Wss_RelayPush.T6_Guild_Relay].find(
    (type) => type === this.relayType,
  );
}
