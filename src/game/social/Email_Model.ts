import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';

/** The mailbox's calls. After a failure the fetch yields nothing, and the others never settle. */
export class Request extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    { inTurn: [NetApi.Email_OpenOrDraw, NetApi.Email_OneKeyAll, NetApi.Email_Del] },
  ];

  req_EmailInitMsg() {
    return this.sendAnew(NetApi.Email_Init);
  }

  req_OpenEmail(mailId: number) {
    return this.succeed(NetApi.Email_OpenOrDraw, mailId);
  }

  req_OneKeyMsg(mailIds: number[]) {
    return this.succeed(NetApi.Email_OneKeyAll, mailIds);
  }

  req_DelEmail(mailIds: number[]) {
    return this.succeed(NetApi.Email_Del, mailIds);
  }
}
