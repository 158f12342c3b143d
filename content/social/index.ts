import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { COIN, GEM, WATER } from '../items/catalogue';
import { collect, compound, defineContent } from '../pack';
import { openedLetter, parcel, sealedLetter } from './art';
import { STEP_ITEM } from './catalogue';
import { WELCOME_MAILS } from './mails';

/** The like score, in percent, and what it earns on top of the stages below. */
// biome-ignore format: one stage to a line
const LIKE_STAGES = [
  [20, [[STEP_ITEM, 2], [COIN, 200]]],
  [60, [[STEP_ITEM, 2], [WATER, 10]]],
  [100, [[STEP_ITEM, 2], [GEM, 10]]],
] as const;

/** Friends, visitors and mail. */
export default defineContent({
  tables: {
    globalconfig: [
      { id: Global_Const.friend_applyLimit, neirong1: 30 },
      { id: Global_Const.friend_blackLimit, neirong1: 50 },
      { id: 'dianzan_score', neirong1: 20 },
      { id: 'caiyicai_score', neirong1: 10 },
      ...WELCOME_MAILS.map(({ key, reward = [] }) => ({
        id: key,
        neirong2: compound(reward),
      })),
    ],
    public_progress_reward: LIKE_STAGES.map(([target_value, target_reward], index) => ({
      id: 1000 * Function_ID.GoodLike + index + 1,
      function_id: Function_ID.GoodLike,
      target_value,
      target_reward,
    })),
  },
  texts: {
    Error_code_52001: '您的好友数量已达上限!',
    tip_use_caiyicai: '要用一枚小脚印，在这里踩一踩吗？',
    caiyicai_tip: '来花店踩了踩',
    dianzan_tip: '给花店点了赞',
    current_visitor_records: '正在店里做客',
    ...collect(WELCOME_MAILS, ({ key, title, sender, content }) => ({
      [`${key}_title`]: title,
      [`${key}_sender`]: sender,
      [`${key}_content`]: content,
    })),
    mail_rank_title_1: '繁荣榜每周奖励',
    mail_rank_title_2: '鲜花榜每周奖励',
    mail_rank_title_3: '雇员榜每周奖励',
    mail_rank_content: '一周的辛勤有了回报，请收下这份奖励。\n你在榜单上的名次是：',
  },
  cdn: {
    'uiview_res/emailview/yj_xin_xftb01.png': sealedLetter,
    'uiview_res/emailview/yj_xin_xftb02.png': openedLetter,
    'uiview_res/emailview/yj_xin_lbtb.png': parcel,
  },
});
