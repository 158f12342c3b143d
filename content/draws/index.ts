import { defineItemTypes } from '../items/defineItems';
import { defineContent } from '../pack';
import { DrawJump } from './catalogue';
import { drawItems } from './items';

const types = defineItemTypes({ '13#41': '祈愿道具' });

const JUMPS = [
  { id: DrawJump.Pools, JumpName: '鲜花祈愿', JumpDes: '每次祈愿都能获得' },
  { id: DrawJump.FreeDraws, JumpName: '疯狂抽卡', JumpDes: '培育更多种类的鲜花即可领取' },
  { id: DrawJump.SignIn, JumpName: '每日签到', JumpDes: '签到和累计签到宝箱中获得' },
];

/** The draw pools, the tasks that pay their tickets, and the real-flower event. */
export default defineContent({
  tables: {
    items: drawItems.rows,
    item_type_config: types.rows,
    jumpto: JUMPS.map((jump) => ({ ...jump, Actionid: jump.id })),
  },
  texts: { ...drawItems.texts, ...types.texts },
  cdn: { ...drawItems.cdn },
});
