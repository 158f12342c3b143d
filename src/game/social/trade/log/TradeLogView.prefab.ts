/*
 * Builds the dialog of the sales log: a list of sale rows, a hint for an empty log and a note on
 * its limit. `TradeLogView` fills the rows and switches the hint.
 */
import { prefab } from '@/engine';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import { box, dialog, emptyHint, hidden, label, list, pin, richText, space, surface, text } from '@/widgets/kit';
import { type SaleRow, TradeLogView } from './TradeLogView';

const LIST = { width: 620, height: 800 } as const;

function saleRow(): SaleRow {
  const buyer = pin(playerCell({ isShowName: true, isShowFight: false }), { left: 16 });
  const timeLab = pin(label('', text.tiny), { right: space.m, top: space.s });
  const descLab = richText('', { size: 24, width: 250, height: 72, align: 'right' });
  // The card is narrower than the list by one `space.s` on either side.
  const size = { width: LIST.width - 2 * space.s, height: 136 };
  const node = box(surface.card, size, buyer, timeLab, pin(descLab, { right: space.m, bottom: 16 }));
  return { node, buyer, timeLab, descLab };
}

export default prefab(() => {
  const sales = list({ ...LIST, cell: saleRow });
  // Hidden at first, so that an empty log isn't announced before the reply has come.
  const noSales = hidden(emptyHint('暂无交易记录', 'icon/basket'));
  return dialog(
    { title: '交易记录', contentWidth: LIST.width },
    box(surface.well, LIST, sales, noSales),
    label('最多储存100条', text.small),
  ).with(TradeLogView, { list: sales, noSales });
});
