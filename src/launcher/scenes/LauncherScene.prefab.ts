/*
 * Builds the title screen: sky, lawn, shop picture, logo and version line, under a root that
 * carries LauncherScene.
 */
import { DESIGN_WIDTH, node, prefab } from '@/engine';
import { at, box, colors, fill, label, named, picture, pin, text } from '@/ui/kit';
import { LauncherScene } from './LauncherScene';

/** The sky and the lawn carry the picture on to the edges of a screen of any height. */
const SKY = ['#62bff5', '#e9f8ff'] as const;
const LAWN = ['#a5d95f', '#7cc653'] as const;
const SHOP = { y: 10, height: 720 };
/**
 * The picture's lower edge is at 10 - 360 = -350, and the lawn starts at -346. The overlap of 4
 * keeps a gap from showing between them.
 */
const LAWN_TOP = SHOP.y - SHOP.height / 2 + 4;

const TITLE_STYLE = { ...text.title, size: 104, outline: { color: colors.petalDark, width: 9 } };

export default prefab(() => {
  // Starts empty; LauncherScene writes the version into it on entering, so the same label must be
  // passed as its part.
  const versionTxt = label('', { ...text.tiny, color: colors.ink });
  const logo = node({}, picture('art/launcher/logo', 660, 280), at(label('花语小铺', TITLE_STYLE), 0, 0));
  const canvas = node(
    { name: 'UILauncher' },
    pin(box({ fill: SKY }, { height: 1400 }), { left: 0, right: 0, centerY: 600 }),
    at(box({ fill: LAWN }, { width: DESIGN_WIDTH, height: 1000, anchorY: 1 }), 0, LAWN_TOP),
    at(picture('art/launcher/shop', DESIGN_WIDTH, SHOP.height), 0, SHOP.y),
    at(named('logo', logo), 0, 470),
    pin(versionTxt, { bottom: 16 }),
  );
  return node({}, fill(canvas)).with(LauncherScene, { versionTxt });
});
