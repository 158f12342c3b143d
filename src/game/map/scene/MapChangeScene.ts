import { SceneBase } from '@/launcher/scenes/SceneBase';

/** The root of the empty scene between two maps. It has entered as soon as it runs. */
export class MapChangeScene extends SceneBase {}
