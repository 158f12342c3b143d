/*
 * Builds the three map overlays, each on a node of its own. `Graphics` is added first, because the
 * overlay component on the same node takes it from its parts as it is constructed.
 */
import { Graphics, node } from '@/engine';
import { mapTints } from '@/ui/kit';
import { MapDecoAreaGraphic } from './MapDecoAreaGraphic';
import { MapDecoObsGraphic } from './MapDecoObsGraphic';
import { MapGridGraphic } from './MapGridGraphic';

export function gridGraphic(): MapGridGraphic {
  const graphic = node({ name: 'gridGraphic' }).addComponent(Graphics);
  return graphic.node.addComponent(MapGridGraphic, { graphic, lineColor: mapTints.gridLine, lineWidth: 4 });
}

export function decoAreaGraphic(): MapDecoAreaGraphic {
  const graphic = node({ name: 'decoAreaGraphic' }).addComponent(Graphics);
  return graphic.node.addComponent(MapDecoAreaGraphic, {
    graphic,
    fillGREEN: mapTints.free,
    fillRED: mapTints.covered,
  });
}

/**
 * Shares its tint with the red cells of `decoAreaGraphic`, so covered cells look alike in both.
 */
export function obsGraphic(): MapDecoObsGraphic {
  const graphic = node({ name: 'obsGraphic' }).addComponent(Graphics);
  return graphic.node.addComponent(MapDecoObsGraphic, { graphic, fillOBS: mapTints.covered });
}
