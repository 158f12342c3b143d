import { ViewType } from '@/ui/ViewType';
import { collect, defineContent } from '../pack';
import { awning } from './art';
import { cardItems, cardTypes } from './cards';
import { exchangeTables, exchangeTexts } from './exchangeShops';

const NOTES = [
  {
    id: ViewType.ExchangeShopView,
    lines: [
      '1. 用金币、钻石和各种代币兑换商品，每家商店收的货币不同。',
      '2. 限购次数在每天、每周一或每月一日的0点恢复，总限购不会恢复。',
      '3. 限时集市每6小时换一批商品，也可以花钻石立即刷新，价格逐次上涨，每天重置。',
      '4. 有些商品要等级或繁荣度达到要求才能兑换。',
    ],
  },
];

/** The shops: what is sold for money, for adverts and for the game's own currencies. */
export default defineContent({
  tables: {
    ...exchangeTables,
    items: cardItems.rows,
    item_type_config: cardTypes.rows,
    note: NOTES.map(({ id }) => ({ id, txtDes: `note_${id}` })),
  },
  texts: {
    ...exchangeTexts,
    ...cardItems.texts,
    ...cardTypes.texts,
    ...collect(NOTES, ({ id, lines }) => ({ [`note_${id}`]: lines.join('\n') })),
  },
  cdn: { ...cardItems.cdn },
  pictures: { 'art/purchase/awning': awning },
});
