import { App } from '@/launcher/App';

/** Who the player is towards the servers. The channel login, the pre-login and the login fill it in turn. */
export class Account {
  /** The level at login; level-ups during the run do not change it. */
  userLevel = 0;
  platform = 'dev';
  /** The channel's user id. */
  uid = '';
  ChannelCode = 0;
  ParentChannelCode = 0;
  salt = '';
  openid = '';
  /** The channel's token, then the pre-login's, and from the login on the one that every request carries. */
  token: string | undefined;
  userId: number | undefined;
  /** True when this run's login created the account. */
  register: boolean | undefined;
  /** Server time of the login, in Unix seconds. */
  reqTime: number | undefined;
  /** The newcomer script's step as stored on the server; above 0 it is the step to resume. */
  guideId: number | undefined;
  /** The channel's and the game's order id of the last successful payment. */
  sdkOrderId = '';
  cpOrderId = '';

  get AppName(): 'quick' | 'weixin' | 'web' {
    if (App.IsAndroid) return 'quick';
    return App.isWx ? 'weixin' : 'web';
  }
}
