/*
 * Shows small scenes on a browser page and compares the named colours read back at chosen points;
 * counts of drawn frames and held textures tell what the renderer skips and frees. Each test
 * starts on a newly loaded page and works through its global drawing object, which shows a scene,
 * steps the director and reads colours. Scene points count from the middle with y upwards. The
 * later tests turn to window sizes, pointers and the text field, where design units have to be
 * converted to page pixels.
 */
import { expect, test } from './fixtures';
import type { SceneName } from './pages/drawing';

/** The middle of each quarter of a scene: top left, top right, bottom left, bottom right. */
const QUARTERS = [
  [-50, 50],
  [50, 50],
  [-50, -50],
  [50, -50],
] as const;

type Points = readonly (readonly [x: number, y: number])[];
/**
 * Points at one height: row(0, 40, 60) gives [40, 0] and [60, 0].
 */
const row = (y: number, ...xs: number[]): Points => xs.map((x) => [x, y]);

/**
 * Colours and points match one for one: "pressed" must be red at x 40 and white at x 60, both at y
 * 0. A scene without points of its own is read in the four quarters.
 */
const EXPECTED: [scene: SceneName, colors: string, points?: Points][] = [
  ['order', 'red,blue,red,green'],
  ['upright', 'red,green,blue,yellow'],
  ['mirrored', 'green,red,yellow,blue'],
  ['turned', 'green,yellow,red,blue'],
  ['anchored', 'white,red,white,white'],
  ['pressed', 'red,white', row(0, 40, 60)],
  ['faded', 'pink,pink,pink,pink'],
  ['gray', 'gray red', row(50, -50)],
  ['tinted', 'black,green,black,green'],
  ['contained', 'white,red,green,white', row(20, -50, -20, 20, 50)],
  ['covering', 'red,green,white', [...row(20, -90, 90), ...row(40, 90)]],
  ['tiled', 'red,green,red,green', row(75, -75, -25, 25, 75)],
  ['sliced', 'red,green,green', row(0, -55, -45, 95)],
  ['filledAcross', 'red,white,blue,white'],
  ['filledDown', 'red,green,white,white'],
  ['filledRound', 'red,green,blue,white'],
  ['clipped', 'white,red,white,red'],
  ['ellipse', 'red,white', [...row(0, 90), ...row(45, 90)]],
  ['holeInsideMask', 'red,white,red,white', [...row(0, -50, 0, 50), ...row(50, 0)]],
  ['rounded', 'red,blue,white', [...row(0, 0, 50), ...row(50, 50)]],
  ['drawn', 'white,red,blue,blue'],
  ['camera', 'white,red,red,white', row(50, 5, 15, 85, 95)],
  ['skeleton', 'green,yellow,red,blue'],
  ['cross', 'red,white,white', [...row(4, 0), ...row(40, 0), ...row(-40, 0)]],
];

test.beforeEach(async ({ page }) => {
  await page.goto('/tests/browser/pages/drawing.html');
  // The tests use this global at once, so they have to wait until the page has set it.
  await page.waitForFunction(() => globalThis.drawing);
});

test('each scene has its colours in the right places', async ({ page }) => {
  for (const [scene, colors, points = QUARTERS] of EXPECTED) {
    const seen = await page.evaluate(({ scene, points }) => drawing.show(scene) && drawing.colorsAt(points).join(), {
      scene,
      points,
    });
    // Soft, so that one wrong scene does not keep the rest from being compared.
    expect.soft(seen, scene).toBe(colors);
  }
});

test('draws the same where a transferred bitmap reaches WebGL without premultiplied alpha', async ({ page }) => {
  // An init script takes effect at the next load of a page, before the page's own scripts, hence
  // the reload below.
  await page.addInitScript(async () => {
    // One white pixel at about half opacity. Premultiplied, its colour would be 128; with "none"
    // it stays 255.
    const white = new ImageData(new Uint8ClampedArray([255, 255, 255, 128]), 1);
    const spoilt = await createImageBitmap(white, { premultiplyAlpha: 'none' });
    // From here on a transfer hands out this one pixel in place of what was drawn.
    OffscreenCanvas.prototype.transferToImageBitmap = () => spoilt;
  });
  await page.reload();
  await page.waitForFunction(() => globalThis.drawing);
  const seen = await page.evaluate(() => drawing.show('cross') && drawing.colorsAt([4, 40].map((y) => [0, y])));
  expect(seen).toEqual(['red', 'white']);
});

test('follows nodes that are reordered, hidden, moved and swapped with their parent', async ({ page }) => {
  const seen = await page.evaluate(() => {
    const red = drawing.show('order');
    const [green, blue] = red.children;
    const scene = red.parent;
    // Satisfies the type checker; if it ever applied, the empty list would fail the comparison.
    if (!green || !blue || !scene) return [];
    // The steps build on one another, and the colour at [50, 50] is read after each. Blue covers
    // that point at first; index -1 puts green last among its siblings and so on top of it.
    const steps = [
      () => green.setSiblingIndex(-1),
      () => green.set({ active: false }),
      () => green.set({ active: true }),
      () => green.set({ y: -100 }),
      () => {
        // Green has to leave red before red goes under it, or red would become a child of its own
        // child.
        scene.add(green.set({ x: 0, y: 0 }));
        green.add(red.set({ x: 100, y: 100 }));
      },
      () => red.destroy(),
    ];
    return steps.map((step) => {
      step();
      return drawing.colorsAt([[50, 50]])[0];
    });
  });
  expect(seen).toEqual(['green', 'blue', 'green', 'blue', 'red', 'green']);
});

test('draws nothing while nothing on the screen changes', async ({ page }) => {
  const drawn = await page.evaluate(() =>
    (['text', 'skeletonOutside', 'skeleton'] as const).map((scene) => {
      drawing.show(scene);
      // Counted from after the scene is shown, so that 0 means none of the five steps drew.
      const before = drawing.renderer.framesDrawn;
      for (let frame = 0; frame < 5; frame++) drawing.director.step(1 / 60);
      return drawing.renderer.framesDrawn - before;
    }),
  );
  // A still text needs no new frame, and neither does a skeleton out of sight. The visible one
  // changes in each step and needs all five.
  expect(drawn).toEqual([0, 0, 5]);
});

test('draws nothing for what an opaque page covers, and all of it once the page gives way', async ({ page }) => {
  const seen = await page.evaluate(() => {
    const scene = drawing.show('skeleton');
    const cover = drawing.cover();
    // Each state is laid over the one before, so x returns to 0 before the scale is tried. Opacity
    // 254 is one short of opaque: the colour still reads as blue, yet what lies below has to be
    // drawn.
    const states = [
      {},
      { opacity: 254 },
      { opacity: 255 },
      { x: 400 },
      { x: 0 },
      { scale: 0.05 },
      { scale: 1 },
      { active: false },
    ];
    return states.map((state) => {
      cover.set(state);
      const [color] = drawing.colorsAt([[-50, 50]]);
      // Taken after the colour is read, so that a frame drawn for the reading does not count.
      const before = drawing.renderer.framesDrawn;
      for (let frame = 0; frame < 4; frame++) {
        // Flips x from 0 to 1 and back, so that there is a change to draw in each frame unless the
        // cover hides it.
        scene.x = 1 - scene.x;
        drawing.director.step(1 / 60);
      }
      return `${color} ${drawing.renderer.framesDrawn - before}`;
    });
  });
  expect(seen).toEqual(['blue 0', 'blue 4', 'blue 0', 'green 4', 'blue 0', 'green 4', 'blue 0', 'green 4']);
});

test('shows what has happened on a camera’s layer while a page covered it', async ({ page }) => {
  const seen = await page.evaluate(() => {
    const scene = drawing.show('camera');
    const cover = drawing.cover();
    const look = () => drawing.colorsAt([-50, 50].map((x) => [x, 50])).join();
    const covered = look();
    scene.children[0]?.set({ x: 475 });
    // A step of no time: the director gets to see the moved child while the cover still hides it.
    drawing.director.step(0);
    // A frame that is drawn meanwhile must not use the change up.
    cover.set({ scale: 2 });
    look();
    cover.destroy();
    return [covered, look()];
  });
  expect(seen).toEqual(['blue,blue', 'red,white']);
});

test('lets go of textures with their nodes, and uploads a freed picture again', async ({ page }) => {
  const result = await page.evaluate(() => {
    drawing.show('text').removeFromParent();
    drawing.director.step(0);
    // Read one step after the scene has left the tree; nothing may be kept for later use.
    const held = drawing.renderer.texturesInUse;
    drawing.show('upright');
    return { held, colors: drawing.colorsAt([[-50, 50]]) };
  });
  expect(result).toEqual({ held: 0, colors: ['red'] });
});

test('a picture that was freed is decoded again, and drawn without a further change', async ({ page }) => {
  // Polls, because a picture from a file is decoded some time after its scene is shown.
  const cornerIs = (color: string) =>
    expect.poll(() => page.evaluate(() => drawing.colorsAt([[-50, 50]]).join())).toBe(color);
  for (const [scene, color] of [
    ['fromFile', 'red'],
    ['grayFromFile', 'gray red'],
  ] as const) {
    // Showing the text first takes the earlier picture off the screen. The count is read in the
    // same synchronous run, before a decoded picture can have arrived.
    const framesBlank = await page.evaluate((scene) => {
      drawing.show('text');
      drawing.show(scene);
      return drawing.renderer.framesDrawn;
    }, scene);
    // Asks for the counter alone, as reading colours could itself cause a frame. The picture's
    // arrival must be enough to have one drawn.
    await expect.poll(() => page.evaluate(() => drawing.renderer.framesDrawn)).toBeGreaterThan(framesBlank);
    await cornerIs(color);
  }

  await page.evaluate(async () => {
    const canvas = document.querySelector('canvas');
    const graphicsCard = canvas?.getContext('webgl2')?.getExtension('WEBGL_lose_context');
    // Listens before the context is lost, so that the event cannot be missed.
    const restored = new Promise((resolve) => canvas?.addEventListener('webglcontextrestored', resolve));
    // It can come back only after the page has heard of the loss.
    canvas?.addEventListener('webglcontextlost', () => setTimeout(() => graphicsCard?.restoreContext()));
    // A browser lets a lost context come back only if the page prevented the default of the loss
    // event, so the test relies on the page's own code for that.
    graphicsCard?.loseContext();
    await restored;
  });
  // The gray picture was shown last and must return without being shown again.
  await cornerIs('gray red');
});

test('refits to a taller phone, and letterboxes a wide window', async ({ page }) => {
  // The void keeps the node from becoming the result, which would have to be serialised.
  await page.evaluate(() => void drawing.show('upright'));
  // The design is 750 wide. At 360 by 800 its height is 800 * 750 / 360 = 1666.7, rounded to 1667.
  // In the wide window it stays at 1334, so the canvas is 667 * 750 / 1334 = 375 wide, with (1275
  // - 375) / 2 = 450 to its left.
  const sizes = [
    { width: 360, height: 800, designHeight: 1667, canvas: { x: 0, width: 360 } },
    { width: 1275, height: 667, designHeight: 1334, canvas: { x: 450, width: 375 } },
  ];
  for (const { width, height, designHeight, canvas } of sizes) {
    await page.setViewportSize({ width, height });
    await expect.poll(() => page.evaluate(() => drawing.director.screenSize.height)).toBe(designHeight);
    expect(await page.locator('canvas').boundingBox()).toMatchObject({ ...canvas, height });
    expect(await page.evaluate((points) => drawing.colorsAt(points).join(), QUARTERS)).toBe('red,green,blue,yellow');
  }
  // Still in the wide window, where a pixel is two design units: x is (500 - 450) * 2 = 100, and
  // y, counted from the bottom, is (667 - 567) * 2 = 200.
  await page.mouse.click(500, 567);
  expect(await page.evaluate(() => drawing.pointers)).toMatchObject(
    ['down', 'up'].map((phase) => ({ phase, id: 0, x: 100, y: 200 })),
  );
});

test('a field opened by a tap keeps the focus and takes text from an input method', async ({ page, context }) => {
  await page.evaluate(() => {
    // Collects the events in the title, which the test can wait for as one string that also proves
    // their order.
    const log = (entry: string) => {
      document.title += `|${entry}`;
    };
    document.title = '';
    drawing.browser.display.onPointer(({ phase }) => {
      if (phase !== 'up') return;
      const field = drawing.browser.textInput.open({
        text: '',
        area: { x: 100, y: 200, width: 400, height: 80 },
        fontSize: 30,
        color: '#000000',
        align: 'left',
        mode: 'text',
        maxLength: 2,
        onChange: log,
        onSubmit: () => log('submit'),
        onEnd: () => log('end'),
      });
      // Looks once the update has been handled, and logs only if the field does not count as empty
      // while its text is still being composed.
      window.addEventListener('compositionupdate', () => setTimeout(() => field.isEmpty || log('composing')), {
        once: true,
      });
    });
  });
  await page.touchscreen.tap(300, 100);
  await expect(page.locator('input')).toBeFocused();
  // Design units are halved, and y is turned over: in a window 667 high the top edge is at 667 -
  // (200 + 80) / 2 = 527.
  expect(await page.locator('input').boundingBox()).toEqual({ x: 50, y: 527, width: 200, height: 40 });

  // As a phone's keyboard does.
  await page.setViewportSize({ width: 375, height: 400 });
  // At 527 the field would lie below the 400 pixels that are left. It moves up to end at 344 + 40
  // = 384, which is 16 above the edge.
  await expect.poll(() => page.locator('input').boundingBox()).toEqual({ x: 50, y: 344, width: 200, height: 40 });

  // The debugging protocol can leave a composition unfinished, as an input method does between
  // keystrokes.
  const session = await context.newCDPSession(page);
  await session.send('Input.imeSetComposition', { text: 'meiguihua', selectionStart: 9, selectionEnd: 9 });
  await session.send('Input.insertText', { text: '玫瑰花' });
  await page.keyboard.press('Enter');
  // The unfinished letters report no change, and the three characters that replace them are cut to
  // the maxLength of 2.
  await expect(page).toHaveTitle('|composing|玫瑰|submit|end');
  await expect(page.locator('input')).toHaveCount(0);
});

test('numbers fingers from the lowest free id', async ({ page, context }) => {
  const session = await context.newCDPSession(page);
  // The x serves as the finger's id too. A start lists the fingers that are down, an end the one
  // that is lifted.
  const touch = (type: 'touchStart' | 'touchEnd', ...xs: number[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: xs.map((x) => ({ x, y: 100, id: x })) });
  await touch('touchStart', 10);
  await touch('touchStart', 10, 100);
  await touch('touchEnd', 10);
  // The finger at 100 still holds id 1, so the new one at 200 gets the 0 that the first gave back.
  // Its x is reported in design units, as 400.
  await touch('touchStart', 100, 200);
  await expect
    .poll(() => page.evaluate(() => drawing.pointers.map(({ phase, id, x }) => `${phase} ${id} ${Math.round(x)}`)))
    .toEqual(['down 0 20', 'down 1 200', 'up 0 20', 'down 0 400']);
});
