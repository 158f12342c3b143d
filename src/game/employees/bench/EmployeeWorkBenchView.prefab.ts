/*
 * Builds the bench dialog: a picture, two tabs and two panels that share one area below them. Each
 * panel carries its own component, and the view receives both panels together with the tab
 * toggles. The rewards panel starts visible and the settings panel hidden, in step with the first
 * tab.
 */
import { type Node, node, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  box,
  button,
  buttonFace,
  column,
  dialog,
  emptyHint,
  hidden,
  label,
  list,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  tabs,
  tag,
  text,
  DIALOG_CONTENT_WIDTH as WIDTH,
} from '@/widgets/kit';
import { EmployeeWorkBenchView } from './EmployeeWorkBenchView';
import { WorkBench_FlowerBag } from './WorkBench_FlowerBag';
import { WorkBench_Setting } from './WorkBench_Setting';

const WELL = { width: WIDTH, height: 320 } as const;
/**
 * Both panels have this size, so changing tabs does not resize the dialog.
 */
const PANEL = { width: WIDTH, height: 580 } as const;

function flowerBag(): WorkBench_FlowerBag {
  // The layout and the component get the same objects, so what the component changes is what the
  // player sees.
  const parts = {
    txtTime: richText('', text.overlay),
    list: list({
      ...WELL,
      columns: 4,
      gap: { x: space.l, y: space.s },
      padding: space.m,
      cell: () => itemCell(ITEM_SIZE.normal, { name: true }),
    }),
    emptyNode: hidden(emptyHint('大家正在忙碌，过一会儿再来看看吧', 'icon/hourglass-not-done')),
    btnDraw: button('领取奖励', { tone: 'gold' }),
    btnJump: button('前往', { tone: 'wood', size: 'small' }),
  };
  parts.btnJump.SetGray(true);
  const clock = box(surface.darkChip, { width: 360, height: 52 }, parts.txtTime);
  return column(
    { ...PANEL, gap: space.s },
    row({ width: WIDTH, justify: 'between' }, label('挂机奖励', text.heading), clock),
    box(surface.well, WELL, parts.list, parts.emptyNode),
    row({ width: WIDTH, justify: 'between' }, label('升级店铺可增长挂机时长', text.small), parts.btnJump),
    parts.btnDraw,
  ).addComponent(WorkBench_FlowerBag, parts);
}

/**
 * Controls go to the right edge. A card without them gets an empty row there, as the two preset
 * cards do.
 */
function settingCard(icon: string, caption: string, ...controls: readonly Node[]): Node {
  const words = column({ gap: space.xs, align: 'start' }, label(caption, text.heading), tag('暂未开放', 'wood'));
  return box(
    surface.card,
    { width: WIDTH, height: 180 },
    pin(row({ gap: space.m }, picture(icon, 96), words), { left: space.l }),
    pin(row({}, ...controls), { right: space.l }),
  );
}

function setting(): WorkBench_Setting {
  // Three cards of 180 take 540 of the panel's 580, which leaves 40 for the two gaps.
  return column(
    { ...PANEL, gap: space.m },
    settingCard('icon/droplet', '水滴存储', buttonFace('存入', { tone: 'wood', size: 'small' }).node),
    settingCard('icon/seedling', '种地预设'),
    settingCard('icon/tulip', '种花预设'),
  ).addComponent(WorkBench_Setting);
}

export default prefab(() => {
  const bar = tabs(['鲜花仓库', '设置'], 220);
  // The order of the toggles matters: the view takes tab 1 as rewards and any other number as
  // settings.
  const parts = { tglGroup: bar.toggles, flowerBag: flowerBag(), setting: hidden(setting()) };
  const panels = node(PANEL, parts.flowerBag, parts.setting);
  return dialog({ title: '工作台' }, picture('art/employees/bench', WIDTH, 260), bar, panels).with(
    EmployeeWorkBenchView,
    parts,
  );
});
