import { node, prefab } from '@/engine';
import { dropDown } from '@/widgets/DropDownComponents.prefab';
import {
  button,
  divider,
  grid,
  helpButton,
  hidden,
  label,
  page,
  pin,
  row,
  scrollArea,
  space,
  text,
} from '@/widgets/kit';
import { EMPLOYEE_NEWS } from '../Employee_RedPoint';
import { employeeBadge } from '../Employee_RedPoint.prefab';
import { faceCard } from '../EmployeeInfo_Item.prefab';
import { EmployeeItem } from './EmployeeItem';
import { EmployeePool } from './EmployeePool';
import { EmployeeView } from './EmployeeView';
import { NotOwnedList } from './NotOwnedList';
import { OwnedList, type RosterOrder } from './OwnedList';

const EDGE = 27;
const WIDTH = 750 - 2 * EDGE;
const NOT_OWNED_OPACITY = 170;

function cell(): EmployeeItem {
  const info_Item = faceCard();
  const redPoint = employeeBadge(info_Item, ...EMPLOYEE_NEWS);
  return info_Item.node.addComponent(EmployeeItem, { info_Item, redPoint });
}

export default prefab(() => {
  const pool = node().addComponent(EmployeePool, { item: cell });
  const cards = () => grid({ columns: 3, gap: 18, rowGap: space.m, width: WIDTH });
  const [ownedCards, otherCards] = [cards(), cards().set({ opacity: NOT_OWNED_OPACITY })];
  const titleNode = hidden(row({ gap: space.m }, divider(240), label('未拥有', text.heading), divider(240)));
  const parts = {
    employeePool: pool,
    sort: dropDown<RosterOrder>(),
    owned: ownedCards.addComponent(OwnedList, { pool, content: ownedCards }),
    notOwned: otherCards.addComponent(NotOwnedList, { pool, content: otherCards, titleNode }),
    btnHelp: helpButton(),
    btnBench: hidden(button('工作台', { tone: 'gold', size: 'small', width: 200 })),
  };
  const sections = scrollArea({ gap: space.l, padding: { y: space.m } }, ownedCards, titleNode, otherCards);
  return page(
    { title: '雇员', tools: [parts.btnHelp] },
    pin(parts.sort, { top: space.m, left: EDGE }),
    pin(parts.btnBench, { top: space.m, right: EDGE }),
    pin(sections, { top: 104, bottom: 0, left: 0, right: 0 }),
    pool,
  ).with(EmployeeView, parts);
});
