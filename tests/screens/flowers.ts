import { flower, FLOWERS, STARTER, VASES } from '@content/flowers/catalogue';
import { BLOOM_ESSENCE, CHOSEN_PILL, FRAGRANCE_OIL, RICH_SOIL } from '@content/items/catalogue';
import { withArrangements, withFlower, withFlowers } from '@tests/harness/arrange/flowers';
import { owning, settledPlayer } from '@tests/harness/players';
import { openBook } from '@tests/harness/steps/flowers';
import { defineScreens } from '@tools/screens/defineScreens';

const rose = flower('rose');

const collector = [
  settledPlayer,
  withFlowers(...FLOWERS.slice(0, 6).map(({ id }) => id), flower('lotus').id),
  withFlower(rose.id, { level: 4, strengthenLv: 5, starLv: 2, charmVal: 12_345 }),
  withFlower(flower('peony').id, { level: 10, starLv: 10, charmVal: 880 }),
  withArrangements(STARTER.arrangementId, STARTER.arrangementId + 1, STARTER.arrangementId + 5),
  owning({
    ...Object.fromEntries(VASES.slice(0, 2).map(({ id }) => [id, 1])),
    [rose.seedId]: 30,
    [flower('lavender').cardId]: 1,
    [RICH_SOIL]: 5,
    [BLOOM_ESSENCE]: 2,
    [FRAGRANCE_OIL]: 2,
    [CHOSEN_PILL]: 3,
  }),
];

export default defineScreens({
  flower: {
    player: collector,
    async visit(game, snap) {
      await openBook(game);
      await snap('FlowersBookView');
      await game.tapText('红玫瑰');
      await game.waitForView('FlowersBookFlowerInfoView');
      await snap('FlowerInfo-level');
      for (const [caption, name] of [
        ['等级预览', 'FlowerLevelPreView'],
        ['花语笺', 'FlowerLanguageView'],
        ['可用花瓶', 'HasFlowerVaseView'],
        ['技能', 'FlowerInfo-skill'],
      ] as const) {
        await game.tapText(caption);
        await snap(name);
        await game.tapAt({ x: 20, y: 300 });
      }
      await game.tapText('花绽');
      await snap('FlowerInfo-bloom');
      await game.tapNamed('left');
      await game.tapText('凝香');
      await snap('FlowerInfo-top');
      for (let page = 0; page < 8; page++) await game.tapNamed('right');
      await snap('FlowerInfo-card');
      await game.tapNamed('right');
      await snap('FlowerInfo-locked');
    },
  },

  vase: {
    player: collector,
    async visit(game, snap) {
      await openBook(game);
      await game.tapText('花瓶');
      await snap('FlowersBookView-vases');
      await game.tapText('藤编花篮');
      await game.tapText('收集奖励');
      await snap('FlowerVaseInfoView-preview');
      await game.tapNamed('right');
      await snap('FlowerVaseInfoView');
      await game.tapNamed('right');
      await snap('FlowerVaseInfoView-missing');
      await game.tapNamed('close');
      await game.tapText('花艺品');
      await snap('FlowersBookView-arrangements');
      await game.tapText('怦然心动');
      await snap('FlowerArtInfoView');
      await game.open('EatDrugView', { itemId: CHOSEN_PILL, count: 3 });
      await snap('EatDrugView');
      await game.tapText('使用', { nth: 0 });
      await game.waitForView('GetEatDrugFlowerView');
      await snap('GetEatDrugFlowerView');
    },
  },
});
