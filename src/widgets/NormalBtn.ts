/*
 * Captions a button on load with the localized word for its type; with `None` or no type, the
 * caption stays as it was.
 */
import { localize } from '@/base/localization';
import { SimpleButton, type SimpleButtonParts } from './SimpleButton';

export enum BtnType {
  None = 0,
  Ok = 1,
  Cancel = 2,
}

/** A button that captions itself by its type. */
export class NormalBtn extends SimpleButton<unknown, SimpleButtonParts & { readonly type?: BtnType }> {
  override onLoad(): void {
    if (this.parts.type === BtnType.Ok) this.SetLabal(localize('确定'));
    if (this.parts.type === BtnType.Cancel) this.SetLabal(localize('取消'));
  }
}
