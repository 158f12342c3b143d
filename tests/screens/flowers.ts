/*
 * Takes pictures of the flower book: the pages of a flower, the vases and arrangements, and the
 * widgets that need a host of their own. All visits use one collector, whose flowers, vases and
 * items are chosen so that owned, missing and partly grown entries turn up. `hostWidgets` covers
 * the last group by building a sheet in the page and running a script over it.
 */
import { FLOWERS, flower, STARTER, VASES } from '@content/flowers/catalogue';
import { BLOOM_ESSENCE, CHOSEN_PILL, FRAGRANCE_OIL, RICH_SOIL } from '@content/items/catalogue';
import { withArrangements, withFlower, withFlowers } from '@tests/harness/arrange/flowers';
import type { BrowserGame } from '@tests/harness/BrowserGame';
import { owning, settledPlayer } from '@tests/harness/players';
import { openBook } from '@tests/harness/steps/flowers';
import { tapBlank } from '@tests/harness/steps/items';
import { defineScreens } from '@tools/screens/defineScreens';

const rose = flower('rose');

/**
 * The rose is part of the way up and the peony far ahead, so their pages differ. Lavender comes
 * with a card, and only two vases are given. Changing this list moves the pages that the visits
 * reach by counting steps.
 */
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

/** Runs `script` over a blank sheet, for widgets that no screen hosts. `kit` is the module at `path`. */
async function hostWidgets(game: BrowserGame, path: string, script: string): Promise<void> {
  // The text becomes the body of an async function in the page, so `script` may await and may use
  // `load`, `tables`, `kit`, `entry` and `host`. `host` places a widget on the sheet and hands it
  // back, which lets a script fill it in the same line, after it has joined the tree. Each call
  // adds a new sheet on top and leaves the earlier one in place.
  await game.page.evaluate(`(async () => {
    const load = (path) => import('/src/game/flowers/' + path + '.ts');
    const { director } = await import('/src/engine/index.ts');
    const { at, box, colors, fill, fullScreen } = await import('/src/widgets/kit/index.ts');
    const tables = (await import('/src/config/CJTable.ts')).CJTable.Instance;
    const kit = await load('${path}');
    const sheet = fullScreen(fill(box({ fill: colors.cream })));
    const entry = (id) => game.modules.Flowers.GetFlowerInfoData(id);
    const host = (widget, x, y) => (sheet.addChild(at(widget, x, y).node), widget);
    director.root.addChild(sheet);
    ${script}
  })()`);
}

export default defineScreens({
  flower: {
    player: collector,
    async visit(game, snap) {
      await openBook(game);
      await snap('FlowersBookView');
      await game.tapText('红玫瑰');
      await game.waitForView('FlowersBookFlowerInfoView');
      await snap('FlowerInfo-level');
      // Each pair holds the caption to tap and the name of the picture.
      for (const [caption, name] of [
        ['等级预览', 'FlowerLevelPreView'],
        ['花语笺', 'FlowerLanguageView'],
        ['可用花瓶', 'HasFlowerVaseView'],
        ['技能', 'FlowerInfo-skill'],
      ] as const) {
        await game.tapText(caption);
        await snap(name);
        // A tap near the left edge puts away what the caption opened, so the next caption can be
        // reached.
        await game.tapAt({ x: 20, y: 300 });
      }
      await game.tapText('花绽');
      await snap('FlowerInfo-bloom');
      await game.tapNamed('left');
      await game.tapText('凝香');
      await snap('FlowerInfo-top');
      // One step left and eight right end seven flowers past the rose, at the one pictured with
      // its card. The single step after that reaches a locked one. Both depend on the order of the
      // book and on what the collector owns.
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
      // The second step right leaves the collector's vases behind and shows one that is missing.
      await game.tapNamed('right');
      await snap('FlowerVaseInfoView-missing');
      await game.tapNamed('close');
      await game.tapText('花艺品');
      await snap('FlowersBookView-arrangements');
      await game.tapText('怦然心动');
      await snap('FlowerArtInfoView');
      // The count matches the three pills the collector owns, so the tap on use below can be
      // carried out.
      await game.open('EatDrugView', { itemId: CHOSEN_PILL, count: 3 });
      await snap('EatDrugView');
      await game.tapText('使用', { nth: 0 });
      await game.waitForView('GetEatDrugFlowerView');
      await snap('GetEatDrugFlowerView');
      await tapBlank(game);
      // Made-up data with 12 of each flower in the catalogue, to show the view with a long list.
      // No pill is used up for it.
      await game.open(
        'GetEatDrugFlowerView',
        FLOWERS.map(({ id }) => ({ itemId: id, count: 12 })),
      );
      await snap('GetEatDrugFlowerView-long');
    },
  },

  unhosted: {
    player: collector,
    async visit(game, snap) {
      // The list is hosted first and then told to fill itself.
      await hostWidgets(
        game,
        'filter/FlowerBook_ScrollView.prefab',
        'const list = kit.filteredFlowerList(); host(list, 0, 0).InitScrollView();',
      );
      await snap('FlowerBook_ScrollView');
      await game.tapText('筛选');
      await game.tapText('拥有');
      await snap('FlowerBook_SortPage');
      // The columns come from 200 * i - 200, which puts the three flowers at -200, 0 and 200. The
      // two vases take -200 and 0 in the next row, and the arrangement fills the free place at
      // 200. Flower ids are written into the text here, while `entry` and `tables` look them up in
      // the page.
      await hostWidgets(
        game,
        'cells/BookItem.prefab',
        `[${rose.id}, ${flower('lavender').id}, ${flower('lily').id}].forEach((id, i) => host(kit.flowerByBookCell(), 200 * i - 200, 420).InitItem(entry(id)));
        [0, 5].forEach((n, i) => host(kit.vaseByBookCell(), 200 * i - 200, 160).InitItem(tables.Config_flower_vase_map.values()[n]));
        host(kit.arrangementByBookCell(), 200, 160).InitItem(tables.Config_flower_art_map.values()[0]);
        const round = await load('pictures/FlowerBgItem2.prefab');
        host(round.roundFlowerCell(), -100, -70).SetPropID(${rose.id});
        host(round.namedFlowerCell(), 100, -70).SetData({ itemId: ${rose.id} });
        const { flowerSummary } = await load('info/FlowersBook_MidInfoView.prefab');
        host(flowerSummary(), 0, -320).SetData({ id: ${rose.id}, config: entry(${rose.id}).flowerCfg, flowerData: null });`,
      );
      await snap('cells');
    },
  },
});
