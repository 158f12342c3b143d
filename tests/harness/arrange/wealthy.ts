import { MOON_TICKET, WISH_TICKET } from '@content/draws/catalogue';
import { Employee } from '@content/employees/catalogue';
import { FLOWERS } from '@content/flowers/catalogue';
import { CHOSEN_PILL, COIN, GEM, Grade, PLANT_SPEED_UP, TABLE_SPEED_UP } from '@content/items/catalogue';
import { GuildJobTitle } from '@/game/guild/guildApi';
import type { Arrangement } from '../Hands';
import { owning, settledPlayer } from '../players';
import { benchIdleFor, withEmployee } from './employees';
import { withPlanted, withRipeFields } from './farm';
import { withFlowers } from './flowers';
import { inGuild, withApplicants } from './guild';
import { withFullBag } from './items';
import { withGiftsOnOffer } from './purchase';
import { florist, readyForSecondShopLevel, withSale, withTables } from './shop';
import { withTeams } from './teams';

const flowerIds = FLOWERS.slice(0, 8).map(({ id }) => id);
const [firstFlower = 0, secondFlower = 0] = flowerIds;

/** A wealthy player who is in no guild and no team. */
export const wealthyLoner: readonly Arrangement[] = [
  settledPlayer,
  florist,
  withFullBag,
  withFlowers(...flowerIds),
  withRipeFields(firstFlower, 1, 2),
  withPlanted(secondFlower, [3], 600),
  withTables(1, 2),
  withSale(10, 600),
  readyForSecondShopLevel,
  withEmployee(Employee.Kui, 9),
  withEmployee(Employee.Mian, 5),
  withGiftsOnOffer(2),
  benchIdleFor(16_000),
  owning({ [COIN]: 2_000_000, [GEM]: 50_000, [PLANT_SPEED_UP]: 20, [TABLE_SPEED_UP]: 5, [CHOSEN_PILL]: 5 }),
  owning({ [MOON_TICKET]: 5000, [WISH_TICKET]: 5000 }),
  // Every card that can be drawn, so that a draw adds no row to the flower house's list.
  owning(Object.fromEntries(FLOWERS.filter(({ grade }) => grade >= Grade.S).map(({ cardId }) => [cardId, 1]))),
  owning(Object.fromEntries(FLOWERS.slice(0, 12).map(({ seedId }) => [seedId, 200]))),
];

/** A settled player with something to do on every screen, and the means to do it. */
export const wealthyPlayer: readonly Arrangement[] = [
  ...wealthyLoner,
  inGuild(GuildJobTitle.Chairman),
  withApplicants(3),
  withTeams(40, 20),
];
