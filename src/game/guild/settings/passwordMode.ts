import type { GuildInfo } from '../GuildInfo';

export enum PasswordMode {
  Set = 1,
  Visit = 2,
}

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** `func` runs once the server has let a visitor in. */
    [ViewType.GuildSettingPassView]: { type: PasswordMode; info: GuildInfo; func?: () => void };
  }
}
