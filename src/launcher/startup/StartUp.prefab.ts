import { Box, DESIGN_WIDTH, node, prefab } from '@/engine';
import { ScreenAdapter } from '../ScreenAdapter';
import { GameStartUp } from './GameStartUp';

/** Not from the theme: this scene is drawn before the kit's code has arrived. */
const SPLASH_COLOR = '#fff8e7';
const TALLER_THAN_ANY_SCREEN = 4000;

export default prefab(() =>
  node(
    { name: 'StartUp' },
    node({ name: 'Splash', width: DESIGN_WIDTH, height: TALLER_THAN_ANY_SCREEN }).with(Box, { fill: SPLASH_COLOR }),
    node({ name: 'GameStartUp' }).with(GameStartUp, { nocdnCache: false }),
    node({ name: 'Adapter' }).with(ScreenAdapter),
  ),
);
