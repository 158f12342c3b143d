/*
 * Checks what `AudioCtrl` hands to the platform, read from `platform.audio.played` once pending
 * loads have settled.
 */
import { startFramework } from '@tests/harness/launcherRig';
import { expect, it } from 'vitest';
import { AudioCtrl } from './AudioCtrl';
import { Storage_key, StorageUtil } from './StorageUtil';

it('switches music and effects separately', async () => {
  const { platform } = (await startFramework()).engine;
  StorageUtil.SetBool(Storage_key.Setting_Sound_Effect, false);
  // Applies the changed setting; the volumes in use are not refreshed by storing it alone.
  AudioCtrl.Instance.UpdateSoundVolume();
  AudioCtrl.playSfx('click');
  AudioCtrl.playMusic('bgm');
  AudioCtrl.playMusic('unknown');
  await platform.settle();
  expect(platform.audio.played).toEqual([
    { name: 'click', loop: false, volume: 0 },
    { name: 'bgm', loop: true, volume: 1 },
  ]);
});

it('does not start music that was stopped while it loaded', async () => {
  const { platform } = (await startFramework()).engine;
  AudioCtrl.playMusic('bgm');
  // Clears the wanted name while the clip is still loading, so the finished load no longer matches
  // it.
  AudioCtrl.stopMusic();
  await platform.settle();
  expect(platform.audio.played).toEqual([]);
});
