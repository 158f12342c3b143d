/*
 * Builds the login dialog, with the open id field, one grid of servers, one of CDNs and the login
 * button. The grids start empty, as their list components create the toggles on start. The login
 * box, the test button's component and the view all sit on the root node.
 */
import { prefab, ToggleGroup } from '@/engine';
import { grid, label, space, surface, text } from '@/widgets/kit';
import { GM_WIDTH, gmButton, gmDialog, gmField, gmRow, gmToggle, plainButton } from '../widgets/gmKit';
import { GMCDN } from './GMCDN';
import { GMLoginBox } from './GMLoginBox';
import { GMLoginView } from './GMLoginView';
import { GMNet } from './GMNet';
import { GMTest } from './GMTest';

/**
 * Two columns share the width left after the padding on both sides and the gap between them, hence
 * three times space.m.
 */
const oriToggle = () => gmToggle<number>('', (GM_WIDTH - 3 * space.m) / 2);

/**
 * Each call makes its own toggle group, so picking a server does not untick the CDN.
 */
function choiceGrid() {
  const look = { surface: surface.well, padding: space.m, gap: space.m, rowGap: space.s };
  return grid({ columns: 2, ...look }).with(ToggleGroup);
}

export default prefab(() => {
  const editBox = gmField({ hint: 'OpenId(任意字符）1234567890' }, GM_WIDTH);
  const loginBtn = plainButton('登录', { size: 'normal' });
  const testBtn = gmButton('APK测试', { size: 'normal' });
  const gmnet = choiceGrid().addComponent(GMNet, { oriToggle });
  const gmcdn = choiceGrid().addComponent(GMCDN, { oriToggle });
  // The undefined stands where other dialogs pass their close button: this one is left by logging
  // in.
  const root = gmDialog(
    'GM登录',
    undefined,
    label('OpenId', text.strong),
    editBox,
    label('服务器', text.strong),
    gmnet,
    label('CDN', text.strong),
    gmcdn,
    label('服务器与CDN的选择只在 ?build=dev 时生效', text.small),
    gmRow(testBtn, loginBtn),
  );
  const loginBox = root.addComponent(GMLoginBox, { editBox, loginBtn });
  return root.with(GMTest, { testBtn }).with(GMLoginView, { loginBox, gmnet, gmcdn });
});
