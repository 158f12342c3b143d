import { Logger } from '@/base/Logger';
import { App } from '@/launcher/App';
import { GameCtrl } from '@/launcher/GameCtrl';
import type { ApiArgs, ApiReply } from './ApiMap';
import { publicArgs } from './http/RequestRecord';
import { NetApi } from './NetApi';
import { NetConfig } from './NetConfig';
import { NetRequestBase, type OnFailure } from './NetRequestBase';
import { settings } from './settings';
import { UUID } from './UUID';

export type PreLoginReply = ApiReply<typeof NetApi.PreLogin>;
export type LoginReply = ApiReply<typeof NetApi.Login>;

/** The two calls to the login server. Copying their replies into the account is the start-up's job. */
export class LoginRequest extends NetRequestBase {
  /** Trades the channel's credentials for the game's own. Rejects with the `NetFailure`. */
  PreLogin(platform: string, openid: string, channelCode: number, channelToken = ''): Promise<PreLoginReply> {
    Logger.info([platform, openid, channelCode], 'PreLogin: ');
    return new Promise((resolve, reject) => {
      this.sendPreLogin(NetApi.PreLogin, [platform, openid], channelCode, channelToken, resolve, reject);
    });
  }

  /** Opens the player's run. When `complete` is called the game's addresses are already known. */
  Login(complete: (reply: LoginReply) => void, onError?: OnFailure): void {
    const params = this.loginParams();
    Logger.info(publicArgs(NetApi.Login, params), 'Login: ');
    const onResponse = (reply: LoginReply) => {
      NetConfig.ApiUrl = reply.gameApiUrl;
      NetConfig.GameWsUrl = reply.gameWssUrl;
      NetConfig.ChatWsUrl = reply.chatWssUrl;
      complete(reply);
    };
    this.sendLogin(NetApi.Login, params, onResponse, onError);
  }

  private loginParams(): ApiArgs<typeof NetApi.Login> {
    const localId = UUID.GetOpenID();
    if (!App.IsAndroid) return [localId, 'dev', this.version, settings.devLogin.token, settings.devLogin.salt];
    // The channel login has always sent the platform where the others send the version.
    const { openid, platform, token = '', salt } = GameCtrl.Instance.account;
    return [openid, platform, platform, token, salt];
  }
}
