import { Guild_ReviewType, GuildJobTitle } from '@/game/guild/guildApi';
import type { Context } from '../kit';
import { addContribution, addGuildItems, admit, createGuild, type Guild } from './guilds';
import { layoutText, unitsOfSetting } from './layouts';

interface SampleGuild extends Pick<Guild, 'name' | 'notice' | 'level' | 'reviewType'> {
  readonly size: number;
  readonly leastLevel?: number;
  readonly leastProsperity?: number;
  readonly password?: string;
}

const { Auto, Approve, Reject } = Guild_ReviewType;

/** One guild for each answer that a newcomer can get. The first in the list get the most seasoned neighbours. */
// biome-ignore format: a table
export const SAMPLE_GUILDS = {
  demanding: { name: '牡丹会馆', notice: '只收经营有方的老店长', level: 6, size: 6, reviewType: Auto, leastLevel: 5, leastProsperity: 5000 },
  automatic: { name: '满庭芳', notice: '大门常开欢迎每一位爱花的店长', level: 3, size: 7, reviewType: Auto },
  approving: { name: '向阳花社', notice: '递个申请吧会长很快就会回复', level: 4, size: 6, reviewType: Approve },
  locked: { name: '秘密花园', notice: '想来家园坐坐就输入密码1314', level: 3, size: 4, reviewType: Approve, password: '1314' },
  closed: { name: '兰亭雅集', notice: '老友小聚暂不招新', level: 2, size: 4, reviewType: Reject },
  full: { name: '三叶草', notice: '人齐啦升级以后再招新', level: 1, size: 8, reviewType: Auto },
  selective: { name: '樱花小径', notice: '每天记得捐献和种花', level: 2, size: 4, reviewType: Approve, leastLevel: 5, leastProsperity: 300 },
  young: { name: '小雏菊', notice: '刚刚起步一起慢慢长大', level: 1, size: 3, reviewType: Auto },
} as const satisfies Record<string, SampleGuild>;

const FUNDS_PER_LEVEL = 1500;
const PIECES_PER_LEVEL = 2;
const CONTRIBUTION_PER_LEVEL = 60;
/** By the order of joining; all the others are plain members. */
const OFFICERS = [GuildJobTitle.Chairman, GuildJobTitle.ViceChairman, GuildJobTitle.Elite];

/** The higher its level, the more a guild has added to its first furniture. Each starts elsewhere in the list. */
function furnish(ctx: Context, guild: Guild, nth: number): void {
  const choice = unitsOfSetting(ctx, 'guild_sample_furniture');
  const count = PIECES_PER_LEVEL * guild.level;
  const added = choice.filter((_, index) => (index + PIECES_PER_LEVEL * nth) % choice.length < count);
  for (const { id } of added) addGuildItems(guild, `${ctx.tables.row('house_item', id).item}#1`);
  guild.home.layout = layoutText([...unitsOfSetting(ctx, 'guild_starting_layout'), ...added]);
}

/** The newest neighbours are left without a guild, to apply to those that players found. */
export function seedSampleGuilds(ctx: Context): void {
  const waiting = ctx.neighbourIds.reverse();
  const samples: SampleGuild[] = Object.values(SAMPLE_GUILDS);
  for (const [index, { size, password = '', ...fields }] of samples.entries()) {
    const members = waiting.splice(0, size).map((userId) => ctx.other(userId));
    const [president] = members;
    if (!president) return;
    const exp = ctx.random.int(0, ctx.tables.row('guild_lv', fields.level).exp / 2);
    const guild = createGuild(president, { ...fields, exp, flagId: index + 2, gold: FUNDS_PER_LEVEL * fields.level });
    guild.home.password = password;
    furnish(ctx, guild, index);
    for (const [place, member] of members.entries()) {
      if (member !== president) admit(member, guild, OFFICERS[place]);
      addContribution(member, guild, ctx.random.int(1, CONTRIBUTION_PER_LEVEL * guild.level));
    }
  }
}
