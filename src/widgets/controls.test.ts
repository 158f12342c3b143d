/*
 * Drives the input and timing widgets on a headless engine, with simulated taps, typing, pointer
 * moves and clock jumps in place of a real screen. Each test shows a widget, acts on it and
 * compares its text or state with what is expected. Most callbacks append to an array, so one
 * comparison covers which calls came, in what order and how often. The engine is started anew
 * before every test, so a widget must be shown inside the test that uses it.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { TimerManager } from '@/base/TimerManager';
import { type Child, type Node, node, rectCenter } from '@/engine';
import { type HeadlessEngine, startHeadless } from '@/engine/testing';
import { UIViewBase } from '@/ui/UIViewBase';
import { ButtonPlus } from './ButtonPlus';
import { countStepper } from './ChangeCountCom.prefab';
import { countdownLabel } from './CountdownLabel.prefab';
import { dropDown } from './DropDownComponents.prefab';
import { at, button, fullScreen, label } from './kit';
import { TypeWriteLabel } from './TypeWriteLabel';

let engine: HeadlessEngine;
beforeEach(() => {
  engine = startHeadless();
});

describe('count stepper', () => {
  function stepperUpTo(max: number) {
    const stepper = engine.show(countStepper());
    const told: number[] = [];
    // The limit is set before the listener is registered, so `told` holds only what the test
    // itself brings about.
    stepper.currentMax = max;
    stepper.RegisterChangeFunc((count) => told.push(count));
    return { stepper, told };
  }

  it('clamps what is typed, and restores the count after letters', () => {
    const { stepper, told } = stepperUpTo(20);
    // With limits 1 and 20, "999" ends at 20 and "0" at 1, while " 7 roses" is read as 7. "abc"
    // puts back the 20 and tells the listener nothing, hence three reports for four entries.
    const texts = ['999', 'abc', '0', ' 7 roses'].map((typed) => {
      engine.tap(stepper.parts.editBox);
      engine.platform.textInput.type(typed);
      engine.platform.textInput.end();
      return stepper.parts.editBox.text;
    });
    expect(texts).toEqual(['20', '20', '1', '7']);
    expect(told).toEqual([20, 1, 7]);
  });

  it('leaves what is being typed alone when a limit changes, and then clamps it', () => {
    const { stepper, told } = stepperUpTo(20);
    const { textInput } = engine.platform;
    engine.tap(stepper.parts.editBox);
    const texts = ['', '1', '12'].map((typed) => {
      textInput.type(typed);
      // The limit drops to 5 after every keystroke, yet "12" stays in the box. Only the end of
      // typing clamps it, with a single report of 5.
      stepper.currentMax = 5;
      return stepper.parts.editBox.text;
    });
    textInput.end();
    expect([texts, told]).toEqual([['', '1', '12'], [5]]);
  });

  it('steps between the limits, and switches off the buttons of the side it has reached', () => {
    const { stepper, told } = stepperUpTo(3);
    const { minBtn, downBtn, addBtn, maxBtn } = stepper.parts;
    // The count starts at 1, so the first tap down changes nothing. Plus gives 2, max gives 3, and
    // the last plus is already at the limit, which leaves two reports.
    for (const control of [downBtn, addBtn, maxBtn, addBtn]) engine.tap(control ?? stepper);
    expect(told).toEqual([2, 3]);
    expect([minBtn, downBtn, addBtn, maxBtn].map((b) => b?.interactable)).toEqual([true, true, false, false]);
  });

  it('lets an upper limit below the lower one win, and ignores a limit that is no number', () => {
    const { stepper } = stepperUpTo(0);
    expect(stepper.count).toBe(0);
    // The earlier maximum of 0 does not outlast NaN: 50 now comes down to 10, not to 0.
    stepper.currentMax = Number.NaN;
    stepper.count = 50;
    expect(stepper.count).toBe(10);
  });
});

describe('drop-down', () => {
  const choices = ['等级', '品质', '数量'].map((showString, modelData) => ({ showString, modelData }));
  const inView = (...children: Child[]): Node => engine.show(fullScreen(...children).with(UIViewBase<void>));

  it('opens over whatever follows it in its view, and reports choices and taps beside it', () => {
    const box = dropDown<number>();
    // The button is added after the drop-down and lies where the list unfolds, so the tap on a
    // cell succeeds only if the open list is in front of it.
    inView(box, at(button('盖住'), 0, -140));
    const heard: string[] = [];
    // The selection is read when the callback runs, so "chose 1" also proves that the new model is
    // in place before the choice is reported.
    const note = (what: string) => () => heard.push(`${what} ${box.CurrentSeleteModel?.modelData}`);
    box.InitDropDown(choices, note('chose'), undefined, 2, note('opened'), note('left'));
    engine.tap(box);
    engine.tap(box.parts.list.cellAt(1) ?? box);
    engine.tap(box);
    engine.tap({ x: 10, y: 10 });
    expect(heard).toEqual(['opened 2', 'chose 1', 'opened 1', 'left 1']);
    expect([box.parts.componentBtn.btnLabel?.text, box.parts.dropView.active]).toEqual(['品质', false]);
  });

  it('opens upwards at the bottom of the screen, and leaves nothing behind when destroyed while open', () => {
    const box = at(dropDown(), 0, -600);
    const view = inView(box);
    box.InitDropDown(choices);
    engine.tap(box);
    expect(box.parts.dropView.screenBounds.y).toBeGreaterThan(box.node.screenBounds.y);
    box.node.destroy();
    engine.frames();
    expect(view.children).toEqual([]);
  });

  it.each([
    [[], 0, ''],
    [choices, 9, '等级'],
  ])('survives missing choices (%#)', (models, index, caption) => {
    const box = engine.show(dropDown());
    box.InitDropDown(models, undefined, undefined, index);
    engine.tap(box);
    expect(box.parts.componentBtn.btnLabel?.text).toBe(caption);
  });
});

describe('multi-mode button', () => {
  it('debounces clicks, and turns a long press into a drag of a copy', async () => {
    const moveParent = engine.show(node());
    const options = { openLongPress: true, openMove: true, moveParent, createCopy: () => node() };
    const plus = engine.show(node({ width: 200, height: 200 })).addComponent(ButtonPlus, options);
    const heard: string[] = [];
    const note = (what: string) => () => heard.push(what);
    plus.addClick(note('click'));
    plus.addLongClick(note('hold'), note('drop'));
    engine.tap(plus);
    // This second tap follows at once and is swallowed; the pause after it lets the debounce run
    // out before the long press.
    engine.tap(plus);
    await engine.advance(1.1);

    const { x, y } = rectCenter(plus.node.screenBounds);
    engine.platform.display.pointer('down', x, y);
    await engine.advance(1.1);
    engine.platform.display.pointer('move', x + 300, y);
    // The press began in the button's middle, so the copy's x equals the 300 that the pointer has
    // moved.
    expect(moveParent.children[0]?.x).toBe(300);
    engine.platform.display.pointer('up', x + 300, y);
    // A tap straight after the drop counts as a click again, so the drag must not start the
    // debounce.
    engine.tap(plus);
    engine.frames();
    expect([heard, moveParent.children]).toEqual([['click', 'hold', 'drop', 'click'], []]);
  });
});

describe('timed labels', () => {
  it('types twenty characters a second, and says once that it is done', () => {
    const writer = engine.show(label()).node.addComponent(TypeWriteLabel);
    const onDone = vi.fn();
    writer.SetStringInfo({ showString: '欢迎来到花店', onDone });
    writer.setTypeStart();
    // Ten frames of about 1/60 second at twenty characters a second make 3.3, of which three whole
    // characters show.
    engine.frames(10);
    expect(writer.label.text).toBe('欢迎来');
    engine.frames(60);
    expect([writer.label.text, onDone.mock.calls.length]).toEqual(['欢迎来到花店', 1]);
  });

  it('counts down by the server clock across a hidden tab, and ends once', () => {
    const now = TimerManager.Instance.getServerTime();
    const countdown = engine.show(countdownLabel());
    const onEnd = vi.fn();
    // 90,061 seconds are 86,400 + 3,600 + 60 + 1: one day, one hour, one minute and one second.
    countdown.countTo(now + 90_061, { onEnd });
    expect(countdown.label.text).toBe('1天 01:01:01');
    engine.platform.clock.pass(100_000_000);
    engine.frames(5);
    expect([countdown.label.text, onEnd.mock.calls.length]).toEqual(['00:00:00', 1]);
  });
});
