/*
 * Takes pictures of the developer tools in one long session: the login view, the console with its
 * panels, the overlays behind F4 and F3, and the map viewer. The order matters, because each part
 * puts away what it opened before the next one looks for its own captions.
 */
import { settledPlayer } from '@tests/harness/players';
import { enterMapViewer, fillIn, openConsole } from '@tests/harness/steps/devtools';
import { defineScreens } from '@tools/screens/defineScreens';

export default defineScreens({
  console: {
    player: settledPlayer,
    tools: 'withLogin',
    enter: false,
    async visit(game, snap) {
      // With `enter: false` the game stops at the login, which leaves time for this picture.
      // `enterGame` below then does the entering.
      await game.waitForView('GMLoginVIew', 100);
      await snap('login');
      await game.tapText('登录');
      await game.enterGame();
      await openConsole(game);
      await snap('console');
      await game.tapText('SDK测试');
      await snap('sdk');
      await game.tapText('关闭');
      await game.tapText('红点演示');
      await game.tapText('测试 2');
      await snap('badges');
      await game.tapNamed('close');
      await game.tapText('上传装修');
      await snap('layout');
      await game.tapNamed('close');
      await game.tapText('跳转');
      await snap('jump');
      await game.tapNamed('close');
      await game.press('F4');
      await snap('home');
      // The same key that opened the overlay puts it away again.
      await game.press('F4');

      await game.press('F3');
      await game.tapText('遮罩');
      // The keys are the labels of the inputs to fill, the values the numbers typed into them.
      await fillIn(game, { X: 120, Y: 160 }, '坐标(xy)');
      await snap('hole');
      await game.tapText('引导信息');
      await fillIn(game, { 对话框位置: 200 }, 'talk位置');
      await snap('guides');
      await game.tapText('剧情对话');
      await game.tapNamed('topRight');
      await snap('stories');
      await game.press('F3');

      await enterMapViewer(game);
      await game.tapText('显示障碍');
      await game.wheel({ x: 375, y: 500 }, -400);
      await snap('viewer');
      await openConsole(game);
      await game.tapText('Rich!!!');
      await game.advance({ seconds: 2 });
      await snap('rich');
    },
  },
});
