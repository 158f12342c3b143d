/*
 * Builds the map editor's scene from the ordinary map scene by adding a drawing node, a separate
 * lattice and a panel under `SceneRoot`. The components receive the very nodes and components made
 * here as their parts, so they need not search for them by name. The panel holds no reference to
 * the drawings: its obstacle button sends an event that the draw root listens for.
 */
import { Graphics, InputBlocker, type Node, node, prefab } from '@/engine';
import { MainUIRoot } from '@/game/mainui/MainUIRoot';
import { mapScene } from '@/game/map/scene/MapScene.prefab';
import { button, colors, column, label, mapTints, pin, row, space, surface, text } from '@/widgets/kit';
import { MapEditor_DrawItem } from './MapEditor_DrawItem';
import { MapEditor_DrawObstable } from './MapEditor_DrawObstable';
import { MapEditor_DrawRoot } from './MapEditor_DrawRoot';
import { MapEditor_GridDraw } from './MapEditor_GridDraw';
import { MapEditor_Info } from './MapEditor_Info';
import { MapEditor_UI } from './MapEditor_UI';
import { MapEditorScene } from './MapEditorScene';

const LATTICE_LINE_WIDTH = 3;

function drawRoot(): Node {
  const lattice = node({ name: 'oriDraw' }).addComponent(Graphics);
  // `drawLattice` sets neither width nor colour, so the pen must have both before the lattice is
  // drawn.
  lattice.lineWidth = LATTICE_LINE_WIDTH;
  lattice.strokeColor = mapTints.gridLine;
  const overlay = node({ name: 'DrawObstable' }).addComponent(Graphics);
  const oriDrawItem = lattice.node.addComponent(MapEditor_DrawItem, { graphic: lattice });
  const drawObstable = overlay.node.addComponent(MapEditor_DrawObstable, { graphic: overlay, fillOBS: colors.white });
  // The obstacle layer is the first child, so the lattice's lines are drawn over its fills.
  return node({ name: 'DrawRoot' }, drawObstable, oriDrawItem).with(MapEditor_DrawRoot, { oriDrawItem, drawObstable });
}

function editorUI(): Node {
  const line = () => label('', { ...text.overlaySmall, width: 340, height: 30, align: 'left' });
  // The keys are those of `MapEditorInfoParts`: one object gives both the column's rows, in this
  // order, and the component's parts.
  const labels = {
    cam_Ortho_label: line(),
    mouse_pos: line(),
    q1mouse_pos: line(),
    q2mouse_pos: line(),
    worldPos: line(),
  };
  const info = column({ name: 'InfoVIew' }, ...Object.values(labels)).addComponent(MapEditor_Info, labels);
  const sBtn = button('显示障碍', { size: 'small', tone: 'pink' });
  const sBtn1 = button('寻路测试', { size: 'small', tone: 'blue' });
  const look = { surface: { ...surface.darkChip, radius: surface.veil.radius }, padding: space.s, gap: space.xs };
  const panel = column({ name: 'EditorUI', ...look }, info, row({ gap: space.s }, sBtn, sBtn1)).with(InputBlocker);
  return pin(panel, { centerX: 0, top: 270 }).with(MapEditor_UI, { sBtn, sBtn1, info });
}

export default prefab(() => {
  const scene = mapScene(MapEditorScene, MainUIRoot);
  // Both additions below use `?.`, so a scene without this child is returned as it was.
  const root = scene.child('SceneRoot');
  // Under the ground, which hides it until the scene has put it in its place.
  root?.addChild(drawRoot(), 0);
  // `MapEditor_GridDraw` gets its pen with `getComponent`, so the Graphics has to be on the same
  // node.
  root?.add(node({ name: 'Graphics' }).with(Graphics).with(MapEditor_GridDraw, { row: 10, col: 10 }), editorUI());
  return scene;
});
