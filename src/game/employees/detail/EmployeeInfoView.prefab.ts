/*
 * Lays out an employee's page: a stage with the figure, name plate and paging buttons above a
 * sheet of fixed height. The sheet holds one panel for an owned employee and one for an employee
 * who has yet to join. Both start hidden, and EmployeeInfoView shows the one that fits the page.
 * The default export gathers the pieces into the parts that the view works with.
 */
import { type Child, type Node, node, prefab } from '@/engine';
import { guideCatch } from '@/game/guide/guideCatch';
import { skillCell } from '@/game/items/Prop_SkillItem.prefab';
import {
  box,
  column,
  divider,
  helpButton,
  hidden,
  iconButton,
  label,
  list,
  page,
  picture,
  pictureSlot,
  pin,
  progressBar,
  roundButton,
  row,
  space,
  surface,
  tabs,
  text,
} from '@/widgets/kit';
import { EmployeeBadgeKind } from '../Employee_RedPoint';
import { employeeBadge } from '../Employee_RedPoint.prefab';
import { namePlate } from '../EmployeeInfo_Item.prefab';
import { giftsPanel } from '../gifts/Employee_GoodLike.prefab';
import { likedFlower } from '../LikedFlower.prefab';
import { skillsPanel } from '../skills/Employee_Skill.prefab';
import { EmployeeInfo_NotOwned } from './EmployeeInfo_NotOwned';
import { EmployeeInfo_Owned } from './EmployeeInfo_Owned';
import { EmployeeInfoView } from './EmployeeInfoView';

/**
 * Also the stage's distance from the bottom, so stage and sheet meet without overlapping.
 */
const SHEET_HEIGHT = 580;
/**
 * A height of 440 leaves 140 of the sheet for the top margin, the divider and the tabs.
 */
const PANEL = { width: 690, height: 440 } as const;
const PLATE_WIDTH = 270;
/**
 * Shared by the figure and the effects node, so that effects play over the figure; changing one
 * alone would part them.
 */
const FIGURE_X = -125;

/**
 * Hands the badges back beside the panel because the view must point them at the new employee on
 * every page.
 */
function ownedPanel() {
  const bar = tabs(['好感', '技能'], 240);
  // EmployeeInfo_Owned counts these tabs from 1, favour first, so their order must stay.
  const [favourTab, skillTab] = bar.toggles;
  const goodLike = pin(giftsPanel(PANEL), { top: space.l });
  const skill = hidden(pin(skillsPanel(PANEL), { top: space.l }));
  // The key joins the guide id and the number of GuideStep.OpenSkills from employeeGuide; the two
  // places must agree.
  guideCatch(skillTab, '103601|5');
  const root = node(
    { width: PANEL.width, height: SHEET_HEIGHT },
    goodLike,
    skill,
    pin(divider(PANEL.width), { bottom: 102 }),
    pin(bar, { bottom: 16 }),
  );
  return {
    panel: hidden(root).addComponent(EmployeeInfo_Owned, { goodLike, skill, tglGroup: bar.toggles }),
    badges: [
      employeeBadge(favourTab, EmployeeBadgeKind.BreakThrough),
      employeeBadge(skillTab, EmployeeBadgeKind.AnySkill),
    ],
  };
}

function notOwnedPanel(): EmployeeInfo_NotOwned {
  // Shared by both lists, so that the strips of flowers and skills have the same size.
  const strip = { width: PANEL.width, height: 176, direction: 'horizontal', centered: true, padding: space.m } as const;
  const section = (title: string, content: Child): Node =>
    column(
      { gap: space.s },
      row({ gap: space.m }, divider(220), label(title, text.heading), divider(220)),
      column({ surface: surface.well }, content),
    );
  const flowerList = list({ ...strip, gap: space.l, cell: () => likedFlower(112) });
  const skillList = list({ ...strip, gap: space.m, cell: () => skillCell(104, { textWidth: 170 }) });
  const root = column({ gap: space.l }, section('关联鲜花', flowerList), section('拥有技能', skillList));
  return hidden(root).addComponent(EmployeeInfo_NotOwned, { flowerList, skillList });
}

export default prefab(() => {
  const owned = ownedPanel();
  const txtProgress = label('', text.overlaySmall);
  const txtDialog = label('', { ...text.body, size: text.small.size, width: PLATE_WIDTH, overflow: 'wrap' });
  // Narrower than the plate by the padding on both sides.
  const progress = progressBar({ width: PLATE_WIDTH - 2 * space.m, height: 32, tone: 'pink' }, txtProgress);
  // Here the 7 is GuideStep.OpenStories, which the view reports when the stories open.
  const btnTale = guideCatch(iconButton('icon/open-book', { caption: '故事', size: 100 }), '103601|7');
  const parts = {
    btnHelp: helpButton(),
    btnTale,
    btnLeft: roundButton('left', { tone: 'wood' }),
    btnRight: roundButton('right', { tone: 'wood' }),
    icon: pictureSlot(336, 620),
    viewAnimNode: node(),
    info_Item: namePlate(PLATE_WIDTH, progress.node),
    dialog: hidden(column({ name: 'bubble', surface: surface.bubble, padding: space.m }, txtDialog)),
    txtDialog,
    progress,
    txtProgress,
    employeeUnLock: owned.panel,
    employeeLock: notOwnedPanel(),
    redPointList: [...owned.badges, employeeBadge(btnTale, EmployeeBadgeKind.Story)],
  };
  const stage = node(
    {},
    pin(picture('art/employees/room', 750, 1100), { bottom: -50 }),
    pin(parts.icon, { bottom: space.s, centerX: FIGURE_X }),
    pin(parts.viewAnimNode, { centerX: FIGURE_X, bottom: 320 }),
    pin(parts.info_Item, { right: space.m, bottom: space.m }),
    pin(parts.btnLeft, { left: space.s, bottom: 300 }),
    pin(parts.btnRight, { right: space.s, bottom: 300 }),
    pin(btnTale, { right: space.m, top: space.l }),
    pin(parts.dialog, { right: 44, bottom: 390 }),
  );
  // Both panels sit in one box, and showPage switches on exactly one of them by the employee's
  // lock flag.
  const sheet = box(surface.sheet, { height: SHEET_HEIGHT }, parts.employeeUnLock, parts.employeeLock);
  // The stage is pinned on all four sides, so it takes whatever height the sheet leaves.
  return page(
    { title: '雇员', tools: [parts.btnHelp] },
    pin(stage, { top: 0, bottom: SHEET_HEIGHT, left: 0, right: 0 }),
    pin(sheet, { bottom: 0, left: 0, right: 0 }),
  ).with(EmployeeInfoView, parts);
});
