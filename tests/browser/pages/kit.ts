// A sampler of the prefab kit, which reports what it is asked to do in `kit.log`.
import { Probe } from '@tests/harness/Probe';
import { assets, director, installPlatform, type Label, node } from '@/engine';
import { createBrowserPlatform } from '@/engine/platform/browser/BrowserPlatform';
import { createRenderer } from '@/engine/render/SceneRenderer';
import * as kit from '@/widgets/kit';

declare global {
  var sampler: { readonly probe: Probe; readonly log: string[]; readonly isIdle: boolean };
}

/**
 * Callbacks append here in the order in which they fire. The tests compare the whole array, so a
 * new entry or other wording must be matched there.
 */
const log: string[] = [];
const { box, button, column, label, pin, row, space, surface, text } = kit;

function buttons() {
  const tones = (['green', 'gold', 'pink'] as const).map((tone) => {
    const result = button(tone, { tone, size: 'small' });
    result.RegisterClickFunction(() => log.push(`click ${tone}`), log);
    return result;
  });
  const disabled = button('已领取', { size: 'small' });
  // Turns the button off and gray; the test recognises the gray by its three equal channels.
  disabled.SetEnableWithGray(false);
  return row({ gap: space.s }, ...tones, disabled);
}

function tabs() {
  const bar = kit.tabs(['鲜花', '花瓶', '花艺']);
  // A toggle reports going off as well as coming on, so one tap on another tab writes two lines.
  for (const [index, tab] of bar.toggles.entries())
    tab.RegisterToggleFunction((on) => log.push(`tab ${index} ${on}`), log);
  return bar;
}

function field() {
  // The name is there for the probe, as the empty field has no caption of its own to be found by.
  const input = kit.named('field', kit.editBox({ width: 400, placeholder: '请输入昵称' }));
  input.ended.on((typed) => log.push(`typed ${typed}`));
  return row({ gap: space.m }, input, kit.switchToggle(), kit.helpButton());
}

function rows() {
  // Builds a row with an empty title and hands that title out. What differs from row to row is
  // filled in by the callback given to show.
  const cell = (): { node: ReturnType<typeof node>; title: Label } => {
    const title = label('', text.strong);
    const content = row({ gap: space.m }, kit.picture('icon/tulip', 64), title, kit.tag('新'));
    return { node: box(surface.card, { width: 620, height: 96 }, pin(content, { left: space.m })), title };
  };
  // The window has room for little more than three rows of 96, so the third can be grabbed at the
  // start and a drag takes the first out of sight.
  const list = kit.list({ cell, width: 660, height: 330 });
  list.show(
    Array.from({ length: 100 }, (_, index) => `第${index + 1}行`),
    ({ title }, caption) => {
      title.text = caption;
    },
  );
  return box(surface.well, list.node.size, list);
}

function fingerPads() {
  const pad = (name: string) => {
    const result = box(surface.cardSelected, { name, width: 300, height: 110 }, label(name));
    // Reports the finger's id and how many are down at that moment: a second finger on the right
    // pad gives "right finger 1 of 2".
    result.onTouch('start', (event) => log.push(`${name} finger ${event.id} of ${event.allTouches.length}`));
    return result;
  };
  return row({ gap: space.m }, pad('left'), pad('right'));
}

const browser = createBrowserPlatform();
installPlatform(browser);
director.start(await createRenderer(browser.display));

const bar = kit.progressBar({ width: 360 }, label('3/5', text.overlaySmall));
// Set by hand to agree with the caption, 3/5.
bar.progress = 0.6;
const content = column(
  { gap: space.l },
  tabs(),
  buttons(),
  field(),
  row({ gap: space.m }, bar, kit.checkBox('今日不再提示')),
  kit.richText('消耗<color=#cc4f76><b>20</b></color>金币，<u>种下</u>一株玫瑰'),
  rows(),
  fingerPads(),
);
director.runScene(node({}, kit.page({ title: '控件一览', close: kit.closeIcon() }, content)));

// Comes last, so a test that finds `sampler` knows that the scene is running.
globalThis.sampler = {
  probe: new Probe(),
  log,
  // A getter, so that each poll sees the present number of downloads and not the one at start.
  get isIdle() {
    return assets.downloadCount === 0;
  },
};
