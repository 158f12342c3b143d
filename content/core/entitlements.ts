/** Player levels, shop levels and VIP levels all raise these; the ids are those of `BonusID`. */
export const ENTITLEMENTS = [
  { id: 1, name: '水滴上限' },
  { id: 2, name: '每日购买水滴次数' },
  { id: 3, name: '每日广告领水次数' },
  { id: 4, name: '摆台单次上架数量' },
  { id: 5, name: '每日接待顾客数量' },
  { id: 6, name: '每日追加顾客次数' },
  { id: 7, name: '好友上限' },
  { id: 8, name: '摊位上架次数' },
  { id: 9, name: '每日稀有礼物次数' },
  { id: 10, name: '雇员储水上限' },
  { id: 11, name: '雇员挂机时长' },
  { id: 12, name: '花车挂机时长' },
];
