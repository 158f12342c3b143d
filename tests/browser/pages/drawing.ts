// Small scenes of plain colours, one for each thing that the renderer must get right, and a way to read their pixels.
import {
  Box,
  Camera,
  type Color,
  director,
  Graphics,
  installPlatform,
  Label,
  Mask,
  type MaskOptions,
  type Node,
  type NodeProps,
  node,
  type PointerSample,
  Skeleton,
  SkeletonData,
  Sprite,
  SpriteFrame,
  type SpriteOptions,
  Texture,
  writeAtlas,
} from '@/engine';
import { createBrowserPlatform } from '@/engine/platform/browser/BrowserPlatform';
import { createCanvas } from '@/engine/platform/browser/canvas';
import { createRenderer } from '@/engine/render/SceneRenderer';

/**
 * The last two are computed colours. Red at opacity 127 of 255 over white leaves 255 - 127 = 128
 * in green and blue, and the usual luma weight of red gives 0.299 * 255, about 76.
 */
const PALETTE = {
  red: [255, 0, 0],
  green: [0, 255, 0],
  blue: [0, 0, 255],
  yellow: [255, 255, 0],
  white: [255, 255, 255],
  black: [0, 0, 0],
  pink: [255, 128, 128],
  'gray red': [76, 76, 76],
} as const;
/**
 * Allowed difference per channel. Any two palette colours are much further apart in some channel,
 * so a pixel matches at most one name.
 */
const TOLERANCE = 6;
const RED = '#ff0000';
const GREEN = '#00ff00';
const BLUE = '#0000ff';

const browser = createBrowserPlatform();
installPlatform(browser);
/**
 * Awaited at the top level, as are the textures, so `drawing` becomes global only when all of them
 * are ready.
 */
const renderer = await createRenderer(browser.display);
director.start(renderer);

/** 100 pixels square: red and green above, blue and yellow below. */
const [quarters, quartersFromFile] = await (async () => {
  const context = createCanvas(100, 100);
  for (const [index, color] of [RED, GREEN, BLUE, '#ffff00'].entries()) {
    context.fillStyle = color;
    // The index runs along the rows: blue is 2, so it lands at x 0 and y 50, below red.
    context.fillRect((index % 2) * 50, Math.floor(index / 2) * 50, 50, 50);
  }
  // The same picture is made twice, straight from the canvas and by way of an encoded file and the
  // platform's decoder, so that scenes can show whether both ways give the same colours and the
  // same way up.
  const file = await (await fetch(context.canvas.toDataURL())).arrayBuffer();
  return [
    new Texture({ width: 100, height: 100, bitmap: await createImageBitmap(context.canvas) }),
    new Texture(await browser.images.decode(new Uint8Array(file))),
  ] as const;
})();

const SQUARE = { width: 200, height: 200 };
/**
 * The props come after SQUARE, so a scene that gives only a height keeps the width of 200. The
 * same goes for picture.
 */
const block = (fill: Color, props: NodeProps = {}, ...children: Node[]) =>
  node({ ...SQUARE, ...props }, ...children).with(Box, { fill });
const masked = (options: MaskOptions, props: NodeProps, ...children: Node[]) =>
  node(props, ...children).with(Mask, options);

function picture(props: NodeProps = {}, options: SpriteOptions = {}, grayscale = false, texture = quarters): Node {
  const sprite = node({ ...SQUARE, ...props }).addComponent(Sprite, options);
  sprite.frame = new SpriteFrame(texture);
  sprite.grayscale = grayscale;
  return sprite.node;
}

function skeleton(props: NodeProps = {}): Node {
  const atlas = writeAtlas({ file: 'quarters.png', ...quarters.image }, [
    { name: 'all', x: 0, y: 0, ...quarters.image },
  ]);
  // One bone carries one slot that shows the whole texture. The animation has the same angle of 90
  // at both of its keys, so the pose does not depend on when the pixels are read.
  const json = {
    bones: [{ name: 'root' }],
    slots: [{ name: 'all', bone: 'root', attachment: 'all' }],
    skins: [{ name: 'default', attachments: { all: { all: SQUARE } } }],
    animations: { turned: { bones: { root: { rotate: [{ angle: 90 }, { time: 1, angle: 90 }] } } } },
  };
  return node(props).with(Skeleton, { data: new SkeletonData(atlas, json, quarters), animation: 'turned', loop: true });
}

/**
 * Each entry builds new nodes on every call, so a scene can be shown again, or next to the others,
 * without sharing any.
 */
const scenes = {
  // Children cover their parent, and later siblings cover earlier ones. At (-50, 0) there is red,
  // at (50, -50) green, and at (50, 50) blue, which lies over green.
  order: () => block(RED, {}, block(GREEN, { x: 100 }), block(BLUE, { x: 100, y: 100 })),
  upright: () => picture(),
  mirrored: () => picture({ scaleX: -1 }),
  turned: () => picture({ angle: 90 }),
  anchored: () => block(RED, { anchorX: 0, anchorY: 0 }),
  pressed: () => Object.assign(block(RED), { drawScale: 0.5 }),
  faded: () => node({ opacity: 127 }, block(RED)),
  gray: () => picture({}, {}, true),
  fromFile: () => picture({}, {}, false, quartersFromFile),
  grayFromFile: () => picture({}, {}, true, quartersFromFile),
  tinted: () => picture({}, { color: GREEN }),
  contained: () => picture({ height: 60 }),
  covering: () => picture({ height: 60 }, { fit: 'cover' }),
  tiled: () => picture({}, { fit: 'tile' }),
  // Opposite insets differ, so mixing up left and right, or top and bottom, would move the borders
  // between the colours. They leave 100 - 60 - 20 = 20 texture pixels in the middle each way.
  sliced: () => picture({}, { slice: { left: 60, right: 20, top: 20, bottom: 60 } }),
  filledAcross: () => picture({}, { fill: { kind: 'horizontal', start: 0, range: 0.5 } }),
  // Starts at the other end with a negative range, so that together with filledAcross both signs
  // are drawn.
  filledDown: () => picture({}, { fill: { kind: 'vertical', start: 1, range: -0.5 } }),
  filledRound: () => picture({}, { fill: { kind: 'radial', start: 0, range: 0.75 } }),
  // The red square reaches from x -50 to 150, but the mask lets only 0 to 100 through.
  clipped: () => masked({}, { x: 50, width: 100, height: 200 }, block(RED)),
  ellipse: () => masked({ shape: 'ellipse' }, { width: 200, height: 110 }, block(RED)),
  // The inner mask cuts a hole and the outer one cuts a band, and both must hold at once: (60, 0)
  // is red, while (0, 0) in the hole and (60, 50) above the band stay white.
  holeInsideMask: () =>
    masked(
      {},
      { width: 200, height: 60 },
      masked({ inverted: true, radius: 20 }, { width: 60, height: 60 }, block(RED)),
    ),
  rounded: () =>
    node({ width: 120, height: 120 }).with(Box, { fill: RED, radius: 999, border: { color: BLUE, width: 20 } }),
  drawn() {
    const pen = node().addComponent(Graphics);
    pen.fillColor = RED;
    pen.strokeColor = BLUE;
    pen.lineWidth = 20;
    return pen.ellipse(50, 50, 30).fill().moveTo(-90, -50).lineTo(90, -50).stroke().node;
  },
  // Half the height in view doubles the scale. The square's centre lies 25 right of and 25 above
  // the camera's, so it appears at (50, 50) and is 80 wide.
  camera() {
    const camera = node({}, block(RED, { x: 525, y: 25, width: 40, height: 40 })).addComponent(Camera);
    camera.orthoHeight /= 2;
    camera.center = { x: 500, y: 0 };
    return camera.node;
  },
  skeleton: () => skeleton(),
  skeletonOutside: () => skeleton({ x: 2000 }),
  text: () =>
    node(
      { width: 200, height: 90 },
      node().with(Label, { text: '花语 Ag', size: 40, outline: { color: '#2f6b25', width: 3 }, color: '#ffffff' }),
    ).with(Box, {
      fill: ['#9fdc6b', '#5cb544'],
      radius: 30,
      border: { color: '#3f8a32', width: 3 },
      lip: { color: '#4a9c38', height: 8 },
      shadow: { color: '#00000055', blur: 10, drop: 6 },
    }),
  cross: () => node().with(Label, { text: '一', size: 200, bold: true, color: RED }),
} satisfies Record<string, () => Node>;

export type SceneName = keyof typeof scenes;

function show(...nodes: Node[]): void {
  // The white sheet lies behind every scene, so bare spots read as white and faded colours mix
  // with a known one.
  director.runScene(node({}, block('#ffffff', { width: 750, height: 4000 }), ...nodes));
}

/** The palette's names for the colours at points given from the screen's centre. */
function colorsAt(points: readonly (readonly [x: number, y: number])[]): string[] {
  // The canvas can only be read in the task that drew it.
  director.root.add(node());
  // A step of zero seconds draws without moving any animation on.
  director.step(0);
  const { canvas, density } = browser.display;
  const copy = createCanvas(canvas.width, canvas.height);
  copy.drawImage(canvas, 0, 0);
  return points.map(([x, y]) => {
    // Points count from the middle with y upwards, canvas pixels from the top left. On a canvas of
    // 750x1334 with density 1, (50, 50) is read at (425, 617).
    const { data } = copy.getImageData(canvas.width / 2 + x * density, canvas.height / 2 - y * density, 1, 1);
    const matches = (channels: readonly number[]) =>
      channels.every((channel, index) => Math.abs(channel - (data[index] ?? 0)) <= TOLERANCE);
    // A colour outside the palette comes back as its raw channels, such as 12,34,56,255, so a
    // failed test tells what was there.
    return Object.entries(PALETTE).find(([, channels]) => matches(channels))?.[0] ?? data.join();
  });
}

/**
 * Grows from the page's load on and is not emptied here, so a test must allow for samples from
 * earlier input.
 */
const pointers: PointerSample[] = [];
browser.display.onPointer((sample) => pointers.push(sample));

const handle = {
  browser,
  renderer,
  director,
  pointers,
  colorsAt,
  show(name: SceneName): Node {
    const scene = scenes[name]();
    show(scene);
    // Draws at once, so that the caller can read pixels straight away. The scene's node is handed
    // back for further changes.
    director.step(0);
    return scene;
  },
  /** Lays a blue page over the scene. */
  cover(): Node {
    const page = node({}, block(BLUE, director.screenSize));
    director.scene?.add(page);
    return page;
  },
  /** Every scene at once, for a person to look at. */
  showAll(): void {
    const cells = Object.values(scenes).map((build, index) =>
      node({ x: ((index % 4) - 1.5) * 180, y: 560 - Math.floor(index / 4) * 180, scale: 0.7 }, build()),
    );
    show(...cells);
  },
};

declare global {
  var drawing: typeof handle;
}

globalThis.drawing = handle;
handle.showAll();
