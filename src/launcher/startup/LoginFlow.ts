/*
 * Logs the player in through up to three steps that share one account object, which the start-up
 * sequence runs in order, each with its own retry. Android takes all three, an SDK test elsewhere
 * skips the pre-login, and any other run goes straight to the login. The pre-login and the login
 * write to the account only once their reply has come, so a rejected request leaves its fields as
 * they were.
 */
import { Logger } from '@/base/Logger';
import type { Account } from '@/net/Account';
import { type LoginReply, LoginRequest } from '@/net/LoginRequest';
import { SDKManager } from '@/net/sdk/SDKManager';
import { SDKThinkUtil } from '@/net/sdk/SDKThinkUtil';
import { ZqCore } from '../ZqCore';

/** The three logins, each filling in its share of the account. One that fails rejects, and can be called again. */
export class LoginFlow {
  private readonly request = new LoginRequest();

  constructor(private readonly account: Account) {}

  async channelLogin(): Promise<void> {
    Logger.info(await SDKManager.Instance.quick.initAndLogin(), 'initAndLogin: ');
  }

  async preLogin(): Promise<void> {
    const { account } = this;
    const reply = await this.request.PreLogin(account.platform, account.uid, account.ChannelCode, account.token);
    // Replaces the token that was just sent, so calling this again after a success would send the
    // pre-login's token.
    account.token = reply.token;
    account.salt = reply.salt;
    account.openid = reply.openId;
  }

  async login(): Promise<void> {
    const reply = await new Promise<LoginReply>((resolve, reject) => this.request.Login(resolve, reject));
    const { userId, token, register, reqTime, guideId, userLevel } = reply;
    Object.assign(this.account, { userId, token, register, reqTime, guideId, userLevel } satisfies Partial<Account>);
    this.report(reply);
    ZqCore.timer.setServerTime(reqTime);
  }

  private report({ userId, register, reqTime }: LoginReply): void {
    if (register) {
      SDKThinkUtil.FirstLogin_UserSetOnce();
      SDKThinkUtil.UserRegister(String(userId));
    }
    void SDKManager.Instance.think.track(register ? 'register' : 'login');
    SDKThinkUtil.UserLogin(String(userId));
    SDKThinkUtil.UserID_UserSet(userId);
    SDKThinkUtil.LoginUseSet(reqTime);
  }
}
