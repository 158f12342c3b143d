import { AudioCtrl } from '@/base/AudioCtrl';
import { CDHelper } from '@/base/CDHelper';
import { TimerManager } from '@/base/TimerManager';
import { defineBundle, node, prefab } from '@/engine';
import { GameCtrl } from '@/launcher/GameCtrl';
import { NetCtrl } from '@/net/NetCtrl';
import UIManager from '@/ui/UIManager.prefab';

/** The services that outlive every scene. */
export default defineBundle({
  GameCtrl: prefab(() => node().with(GameCtrl).with(TimerManager)),
  UIManager,
  NetCtrl: prefab(() => node().with(NetCtrl)),
  CDHelper: prefab(() => node().with(CDHelper)),
  AudioCtrl: prefab(() => node().with(AudioCtrl, { musics: ['bgm'], sounds: ['click', 'openview'] })),
});
