/*
 * Checks the player cells and the decoration list against a core that is started anew for each
 * test with a few item rows, user_look rows and pictures. The cells are built by their real prefab
 * functions, so a test goes from the setter through the config lookup and picture load to the
 * frame and the label. Loads finish only once the platform settles, which lets a test make a
 * second request while the first is still on its way.
 */
import { type Core, startCore } from '@tests/harness/coreRig';
import { pngOfWidth } from '@tests/harness/launcherRig';
import { beforeEach, expect, it, vi } from 'vitest';
import { Logger } from '@/base/Logger';
import { UserInfoUtil } from '../decorations/UserInfoUtil';
import { DecorationType } from '../ProfileType';
import { ShowUserInfo_Data } from '../ShowUserInfo_Data';
import { playerCell, userTitle } from './playerCells.prefab';

/**
 * UNKNOWN gets a user_look row below but no item row, so looking it up fails.
 */
const [BEAR, CAT, FOX, UNKNOWN, SPROUT] = [26010001, 26010002, 26010003, 26019999, 26030001];

let core: Core;

beforeEach(async () => {
  // The item id goes in group_id, which is where GetEquipInfoList reads it.
  const look = (id: number, group_id: number) => ({ id, group_id, type: DecorationType.Head });
  core = await startCore({
    items: [BEAR, CAT, FOX, SPROUT].map((id) => ({
      id,
      name: `名${id}`,
      icon_url: id,
      item_type: 26,
      item_subtype: 1,
    })),
    user_look: [look(1, BEAR), look(2, UNKNOWN), look(3, CAT), look(4, FOX), look(5, FOX)],
  });
  // The width tells the pictures apart: the bear is 1 wide, the cat 2 and the sprout 3.
  for (const [index, id] of [BEAR, CAT, SPROUT].entries()) core.files.set(`${id}.png`, pngOfWidth(index + 1));
  vi.spyOn(Logger, 'Error').mockImplementation(() => {});
});

it('a reused cell ends up with the head asked for last, and shows VIP0 for a record without a level', async () => {
  const cell = playerCell({ isShowVip: true });
  const show = (headImg: number) => cell.SetData(new ShowUserInfo_Data({ otherProfileInfo: { headImg } }));
  show(CAT);
  await core.engine.platform.settle();
  // The cat is cached by now, so the bear arrives after it.
  show(BEAR);
  // The bear is still loading at this point; if its late arrival won, the width would be 1 instead
  // of 2.
  show(CAT);
  await core.engine.platform.settle();
  expect([cell.parts.headIcon.parts.icon.frame?.width, cell.parts.vipLab?.text]).toEqual([2, 'VIP0']);
});

it('a title that is taken off leaves nothing, even while its picture is on the way', async () => {
  const title = userTitle(240);
  title.SetUserTitleId(SPROUT);
  expect(title.btnLabel?.text).toBe(`名${SPROUT}`);
  // Runs before the sprout's picture has settled, so clearing the frame has to outlast that load
  // too.
  title.SetUserTitleId(0);
  await core.engine.platform.settle();
  expect([title.parts.icon.frame, title.btnLabel?.text]).toEqual([undefined, '']);
});

it('the editor offers each decoration once, the owned ones first, and none without an item row', () => {
  core.modules.Bag.InitPropData([{ itemId: FOX, count: 1 }]);
  const offered = UserInfoUtil.GetEquipInfoList(DecorationType.Head);
  // Row 4 leads because the fox is in the bag, and row 5 repeats the fox's item. Row 2 has no
  // item, and rows 1 and 3 keep their table order because the sort is stable.
  expect(offered.map(({ userLookCfg }) => userLookCfg.id)).toEqual([4, 1, 3]);
});
