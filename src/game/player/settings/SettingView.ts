/*
 * Connects the settings controls to their storage and actions. Each switch shows its stored value
 * on entry and writes every change back at once, so there is no separate saving step. A gift code
 * is sent to the settings module, and a successful reply leads to the reward panel. The agreement
 * buttons open web pages.
 */
import { AudioCtrl } from '@/base/AudioCtrl';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Storage_key, StorageUtil } from '@/base/StorageUtil';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { type EditBox, platform } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { NetConfig } from '@/net/NetConfig';
import { settings } from '@/net/settings';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';

interface SettingParts {
  readonly tglMusic: SimpleToggle;
  readonly tglSound: SimpleToggle;
  readonly tglPlayer: SimpleToggle;
  readonly tglPlayerInfo: SimpleToggle;
  readonly editCode: EditBox;
  readonly btnOk: SimpleButton;
  readonly btnUserAgreement: SimpleButton;
  readonly btnUserPrivacy: SimpleButton;
}

/** The audio switches (kept for the device), the switches about other players (for the account), and the gift code. */
export class SettingView extends UIViewBase<SettingParts, ViewType.SettingView> {
  override OnEnterStart(): void {
    const { tglMusic, tglSound, tglPlayer, tglPlayerInfo, btnOk, btnUserAgreement, btnUserPrivacy } = this.parts;
    this.bindAudio(tglSound, Storage_key.Setting_Sound_Effect);
    this.bindAudio(tglMusic, Storage_key.Setting_Music);
    this.bindSaved(tglPlayer, ZqLocalSaveKey.Setting_Block_Other_Player);
    // Only this switch announces its change, and it does so after saving, so that listeners can
    // already read the new value.
    this.bindSaved(tglPlayerInfo, ZqLocalSaveKey.Setting_Block_Other_Player_Info, () =>
      EventMgr.emit(EventID.MAP_BLOCK_USERINFO),
    );
    btnOk.RegisterClickFunction(this.OnOkClick, this);
    // The address is read on the tap, not when the view opens.
    btnUserAgreement.RegisterClickFunction(() => openPage(settings.agreements.user), this);
    btnUserPrivacy.RegisterClickFunction(() => openPage(settings.agreements.privacy), this);
  }

  private bindAudio(toggle: SimpleToggle, key: Storage_key): void {
    // Audio counts as on until the player has switched it off on this device. The state is set
    // before the handler is registered, so showing it does not run the handler.
    toggle.isCheck = StorageUtil.GetBool(key, true);
    toggle.RegisterToggleFunction((isOn) => {
      // Stored first, because the volume update takes no value of its own. The click comes last,
      // so it plays under the new setting.
      StorageUtil.SetBool(key, isOn);
      AudioCtrl.Instance.UpdateSoundVolume();
      AudioCtrl.playSfx('click');
    }, this);
  }

  /**
   * Like bindAudio, but with the account's storage and no default passed. `onSaved` runs after
   * each write.
   */
  private bindSaved(toggle: SimpleToggle, key: ZqLocalSaveKey, onSaved?: () => void): void {
    toggle.isCheck = ZqLocalSave.GetBool(key);
    toggle.RegisterToggleFunction((isOn) => {
      ZqLocalSave.SetBool(key, isOn);
      onSaved?.();
    }, this);
  }

  private async OnOkClick(): Promise<void> {
    const { editCode, btnOk } = this.parts;
    if (editCode.text === '') return TipsUtil.ShowFloat('请输入正确兑换码');
    // Greyed before the request goes out, to show that a code is being redeemed.
    btnOk.SetGray(true);
    const { code, deltaItems } = await GameLogic.Modules.Setting.SendExchangeCode(editCode.text);
    // The reward counts even when the view has closed meanwhile.
    if (code === 0) return PropUtil.ShowRewardPanel_AddBag(deltaItems);
    // The view may have been closed during the wait, and its controls must then be left alone. If
    // it is still open, a refused code is cleared and the button returns to normal for another
    // try.
    if (!this.isValid) return;
    editCode.text = '';
    btnOk.SetGray(false);
  }
}

function openPage(address: string): void {
  // Makes the configured address absolute before the platform opens it.
  platform().page.openUrl(NetConfig.absolute(address));
}
