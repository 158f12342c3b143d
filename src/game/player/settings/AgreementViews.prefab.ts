/*
 * Builds the two agreement dialogs from one layout, a scrolling text on a sunken sheet. They
 * differ in title and in the view that fills in the text.
 */
import { type AnyComponent, type ComponentFactory, prefab } from '@/engine';
import { column, DIALOG_CONTENT_WIDTH, dialog, richText, scrollArea, space, surface } from '@/widgets/kit';
import { type AgreementParts, PrivacyPolicyView, UserAgreementView } from './AgreementViews';

function agreement(title: string, view: ComponentFactory<AnyComponent, [AgreementParts]>) {
  return prefab(() => {
    // Takes off the sheet's padding on both sides, so that sheet and padding together fill the
    // dialog's content width.
    const width = DIALOG_CONTENT_WIDTH - 2 * space.l;
    // Starts empty; the view sets the text when it is entered. Lines wrap at this width, and the
    // scroll area handles the height.
    const txtContent = richText('', { width, size: 26, overflow: 'wrap', align: 'left', lineSpacing: 1.5 });
    const sheet = column({ surface: surface.well, padding: space.l }, scrollArea({ width, height: 760 }, txtContent));
    return dialog({ title }, sheet).with(view, { txtContent });
  });
}

export const privacyPolicy = agreement('隐私条款', PrivacyPolicyView);
export const userAgreement = agreement('用户协议', UserAgreementView);
