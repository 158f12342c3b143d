import { Graphics, node } from '@/engine';
import { MapDecoAreaGraphic } from './MapDecoAreaGraphic';
import { MapDecoObsGraphic } from './MapDecoObsGraphic';
import { MapGridGraphic } from './MapGridGraphic';

const LINE = '#5b3a2955';
const FREE = '#3fd45aaa';
const COVERED = '#f23c4caa';

export function gridGraphic(): MapGridGraphic {
  const graphic = node({ name: 'gridGraphic' }).addComponent(Graphics);
  return graphic.node.addComponent(MapGridGraphic, { graphic, lineColor: LINE, lineWidth: 4 });
}

export function decoAreaGraphic(): MapDecoAreaGraphic {
  const graphic = node({ name: 'decoAreaGraphic' }).addComponent(Graphics);
  return graphic.node.addComponent(MapDecoAreaGraphic, { graphic, fillGREEN: FREE, fillRED: COVERED });
}

export function obsGraphic(): MapDecoObsGraphic {
  const graphic = node({ name: 'obsGraphic' }).addComponent(Graphics);
  return graphic.node.addComponent(MapDecoObsGraphic, { graphic, fillOBS: COVERED });
}
