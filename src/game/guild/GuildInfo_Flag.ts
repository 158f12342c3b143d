import { CJTable } from '@/config/CJTable';
import { Component, type Node, type Sprite } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import { SimpleButton, type SimpleButtonParts } from '@/widgets/SimpleButton';

/** The old picture stays until the one asked for last has come. Without a name there is none. */
function showPicture(icon: Sprite, name: string | undefined, urlOf: (name: string) => string): void {
  if (name) void icon.load(urlOf(name), { keepOld: true });
  else icon.frame = undefined;
}

/** The picture of a guild's flag. */
export class GuildInfo_FlagImg extends Component<{ readonly icon: Sprite }> {
  flagId = 0;

  SetFlag(flagId: number): void {
    this.flagId = flagId;
    showPicture(this.parts.icon, CJTable.Instance.Config_guild_flag_map.get(flagId)?.pic, NetConfig.guild_flag_full);
  }
}

/** The picture of a post. */
export class GuildInfo_PowerImg extends Component<{ readonly icon: Sprite }> {
  powerId = 0;

  SetPower(powerId: number): void {
    const post = CJTable.Instance.Config_guild_member_power_map.get(powerId);
    this.powerId = powerId;
    showPicture(this.parts.icon, post?.icon, NetConfig.guild_power_full);
  }
}

interface FlagParts extends SimpleButtonParts {
  readonly icon: GuildInfo_FlagImg;
  /** For a cell of a list to choose from. */
  readonly selectedMark?: Node;
}

/** A flag that can be tapped. */
export class GuildInfo_Flag extends SimpleButton<unknown, FlagParts> {
  readonly icon = this.parts.icon;

  SetFlag(flagId: number): void {
    this.icon.SetFlag(flagId);
  }

  setSelected(selected: boolean): void {
    if (this.parts.selectedMark) this.parts.selectedMark.active = selected;
  }
}
