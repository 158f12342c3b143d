/*
 * Builds the start screen: the button that BeginStartView listens to, and the health notice near
 * the bottom edge.
 */
import { Button, prefab } from '@/engine';
import { buttonFace, colors, fullScreen, label, pin, text } from '@/ui/kit';
import { BeginStartView } from './BeginStartView';

/**
 * Each space becomes a line break below, so the two here give three lines before any wrapping.
 */
const HEALTH_NOTICE =
  '《健康游戏公告》 抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。 适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。';

export default prefab(() => {
  const begin = buttonFace('开始游戏', { tone: 'pink', size: 'large', width: 380 }).node.addComponent(Button);
  const downTxt = label(HEALTH_NOTICE.replaceAll(' ', '\n'), {
    ...text.tiny,
    color: colors.ink,
    width: 690,
    overflow: 'wrap',
  });
  return fullScreen(pin(begin, { centerY: -430 }), pin(downTxt, { bottom: 56 })).with(BeginStartView, { begin });
});
