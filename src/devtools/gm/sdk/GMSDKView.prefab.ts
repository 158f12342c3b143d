/*
 * Builds the SDK test dialog: titled sections of buttons in a grid, with a toggle among them and a
 * close button at the end. Each button made by `test` enters a map under its request name while
 * the sections are being built. The filled map then goes to GMSDKView, which attaches the click
 * handlers.
 */
import { type Child, prefab } from '@/engine';
import { column, grid, label, space, text } from '@/widgets/kit';
import type { GMSimpleButton } from '../widgets/GMSimpleButton';
import { GM_WIDTH, gmButton, gmDialog, gmToggle } from '../widgets/gmKit';
import { GMSDKView, type SDKTestName } from './GMSDKView';

const COLUMNS = 3;
/**
 * Three cells and the two gaps between them fill the row exactly: (640 - 2 * space.xs) / 3 for
 * each cell.
 */
const CELL_WIDTH = (GM_WIDTH - (COLUMNS - 1) * space.xs) / COLUMNS;

function section(title: string, ...cells: readonly Child[]) {
  return column(
    { width: GM_WIDTH, align: 'start', gap: space.xs },
    label(title, text.small),
    grid({ columns: COLUMNS, gap: space.xs, rowGap: space.xs }, ...cells),
  );
}

export default prefab(() => {
  const buttons = new Map<SDKTestName, GMSimpleButton>();
  // The name must be a key of the view's request table, or the call doesn't compile. Use each name
  // once: a second button under it would replace the first in the map, and the first would get no
  // handler.
  const test = (name: SDKTestName, caption: string) => {
    const button = gmButton(caption, { width: CELL_WIDTH });
    button.node.name = name;
    buttons.set(name, button);
    return button;
  };
  const create = gmToggle('创建用户上报', CELL_WIDTH);
  const closebtn = gmButton('关闭', { tone: 'wood' });
  return gmDialog(
    'SDK测试',
    undefined,
    section('广告', test('adstart', 'ad初始化'), test('adPlay', 'ad拉起'), test('adReady', 'ad是否准备')),
    section(
      '渠道',
      test('quickInitAndLogin', '初始化并登录'),
      test('quickInit', 'quick初始化'),
      test('quickLogin', '登录'),
      test('quickSetRoleInfo', '上报用户信息系'),
      create,
      test('quickPay', '支付'),
    ),
    section('分享', test('wxShare', 'wx分享')),
    section(
      '引力',
      test('gravityInit', '引力初始化'),
      test('gravityRegister', '注册'),
      test('gravityPay', '付费事件上报'),
      test('gravityAD', '广告事件上报'),
      test('gravityUserset', '数据上报'),
      test('gravityUserSetOnce', '数据上报去重'),
      test('gravityIncrement', '累加事件'),
      test('gravitymax', '属性最大值'),
      test('gravitymin', '属性最小值'),
    ),
    section(
      '数数',
      test('thinkInit', '数数初始化'),
      test('thinklogin', '登录'),
      test('thinkSuper', '设置公共属性'),
      test('thinkAutoTrack', '自动采集'),
      test('thinktrack', '上报'),
      test('thinkuserset', '用户属性'),
    ),
    closebtn,
  ).with(GMSDKView, { buttons, createToggle: create.toggle, closebtn });
});
