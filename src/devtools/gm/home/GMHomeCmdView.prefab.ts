/*
 * Builds the panel of home commands and hands its rows and buttons to GMHomeCmdView.
 */
import { prefab } from '@/engine';
import { fullScreen, pin, space } from '@/widgets/kit';
import { floatingPanel, gmButton, gmClose, gmItem, gmRow } from '../widgets/gmKit';
import { GMHomeCmdView } from './GMHomeCmdView';

export default prefab(() => {
  const rows = {
    moveItem: gmItem('前往坐标', { hint: '家园id' }, { hint: 'x' }, { hint: 'y' }),
    employeePlantItem: gmItem('保存', { hint: '输入雇员土地信息', text: '19010001|1#2' }),
    employeeFlowerItem: gmItem('雇员花', { hint: '雇员id' }, { hint: '花id' }),
    employeeAddWaterItem: gmItem('收银台水', { hint: '给收银台加水' }),
    playWaterAnim: gmItem('我胶水', { hint: '指定给地浇水' }),
  };
  const buttons = { btn2: gmButton('我种地'), btn3: gmButton('我收割'), closeBtn: gmClose() };
  // Rows and buttons appear in the order of their keys above, so reordering those objects
  // rearranges the panel.
  const panel = floatingPanel({ x: space.l, y: space.l }, ...Object.values(rows), gmRow(...Object.values(buttons)));
  // Pinned to the bottom centre of a full-screen node instead of sitting in a dialog like the
  // console.
  return fullScreen(pin(panel, { bottom: space.m, centerX: 0 })).with(GMHomeCmdView, { ...rows, ...buttons });
});
