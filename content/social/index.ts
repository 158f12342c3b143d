import { Global_Const } from '@/core/Global_Const';
import { defineContent } from '../pack';

export default defineContent({
  tables: {
    globalconfig: [
      { id: Global_Const.friend_applyLimit, neirong1: 30 },
      { id: Global_Const.friend_blackLimit, neirong1: 50 },
    ],
  },
});
