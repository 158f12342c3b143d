/*
 * Takes pictures of the fields and of flower cultivation. The field visit goes through planting,
 * the stages of growth and the water view, while the others cover the planting demo, a player with
 * no card to cultivate, and a full cultivation from card to result. The arrangements decide what
 * each field and card can show, so the field numbers in a visit must match those of its player.
 */
import { MATERIAL_BOXES } from '@content/farm/catalogue';
import { FLOWERS, flower } from '@content/flowers/catalogue';
import { PLANT_SPEED_UP } from '@content/items/catalogue';
import { Jump } from '@content/jumps/catalogue';
import { withPlanted, withRipeFields } from '@tests/harness/arrange/farm';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { owning, settledPlayer } from '@tests/harness/players';
import { dragOverFields, fieldPoint, openWaterView, tapField } from '@tests/harness/steps/farm';
import { defineScreens } from '@tools/screens/defineScreens';

const [tulip, sunflower, lily] = [flower('tulip'), flower('sunflower'), flower('lily')];

export default defineScreens({
  fields: {
    player: [
      settledPlayer,
      withFlowers(...FLOWERS.slice(0, 9).map(({ id }) => id)),
      withRipeFields(sunflower.id, 5, 6, 7),
      withPlanted(tulip.id, [8], 600),
      owning({ [PLANT_SPEED_UP]: 3 }),
    ],
    async visit(game, snap) {
      await tapField(game, 1);
      await snap('MainUIFarmingView');
      // The finger stays down after this step, which is what lets the next picture show the drag.
      await dragOverFields(game, '红玫瑰', [1, 2, 3]);
      await snap('dragging');
      // Lets go over field 3, where the drag ended.
      await game.lift(await fieldPoint(game, 3));
      await game.idle(1);
      // The fields come from different places: 1 was planted a moment ago and wants water, 8 was
      // arranged with a growing tulip, and 5 is one of the ripe sunflowers. Each caption is
      // awaited so that the picture shows the right menu.
      for (const [fieldId, stage, caption] of [
        [1, 'dry', '浇水'],
        [8, 'ripening', '加速'],
        [5, 'ripe', '收获'],
      ] as const) {
        await tapField(game, fieldId);
        await game.waitFor(caption);
        await snap(stage);
      }
      await openWaterView(game);
      await snap('WaterInfoView');
    },
  },
  demo: {
    player: settledPlayer,
    async visit(game, snap) {
      // The jump's id goes in as an argument, since the callback runs in the page and cannot see
      // the imports here.
      await game.inPage(({ CanDo }, action = 0) => CanDo.CheckAndDoAction(action), Jump.PlantWithDemo);
      await game.waitFor({ name: 'trueBtn' });
      await snap('ActionFieldSpineView');
      await game.tapNamed('trueBtn');
      await snap('noFlowers');
    },
  },
  noCard: {
    player: [settledPlayer, withFlowers(...FLOWERS.map(({ id }) => id))],
    async visit(game, snap) {
      await game.open('FlowerCultivateView');
      await game.waitFor('前往获取');
      await snap('noCard');
      // No screen opens the shortage view.
      await game.page.evaluate(`(async () => {
        const { director } = await import('/src/engine/index.ts');
        const { default: prefab } = await import('/src/game/farm/cultivate/CultivateConsumeTipView.prefab.ts');
        const { CultivateConsumeTipView } = await import('/src/game/farm/cultivate/CultivateConsumeTipView.ts');
        const view = prefab.create().getComponent(CultivateConsumeTipView);
        director.root.addChild(view.node);
        view.__SetUIData__(game.modules.Flowers.GetFlowerInfoData(${lily.id}).flowerCfg);
        view.OnEnterStart();
      })()`);
      // The script has hung the view on the root itself, so it also had to do the opening: first
      // the lily's config as data, then `OnEnterStart`, which relies on being called after it.
      await snap('CultivateConsumeTipView');
    },
  },
  cultivation: {
    player: [settledPlayer, owning({ [tulip.cardId]: 1, [lily.cardId]: 1, [MATERIAL_BOXES[1]]: 2 })],
    async visit(game, snap) {
      await game.open('FlowerCultivateView');
      await game.waitFor('开始培育');
      await snap('cards');
      // This card lacks materials, so the visit goes on to the one before it to start the
      // cultivation.
      await game.tapNamed('card', { nth: 2 });
      await snap('lacking');
      await game.tapNamed('card', { nth: 1 });
      await game.tapText('开始培育');
      await snap('countdown');
      // Speeding up ends the countdown, so the harvest caption comes without advancing the clock.
      await game.tapText('立即加速');
      await game.tapText('确定');
      await game.waitFor('收获');
      await snap('done');
      await game.tapText('收获');
      await snap('result');
    },
  },
});
