import { GameCtrl } from '@/launcher/GameCtrl';

/** A guild as the server describes it. TODO(guild): only the fields that other features read are declared. */
export class GuildInfo {
  guildId = 0;
  presidentId = 0;
  level = 0;
  gold = 0;
  /** The layout of the guild's home. */
  decorate = '';

  constructor(record?: object) {
    Object.assign(this, record);
  }

  /** True for the president alone. */
  get isMyGuild(): boolean {
    return this.presidentId === GameCtrl.Instance.account.userId;
  }
}
