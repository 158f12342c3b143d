import { tlan } from '@/config/tlan';
import type { RichText } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';

export interface AgreementParts {
  readonly txtContent: RichText;
}

/** The privacy policy as a text inside the game. */
export class PrivacyPolicyView extends UIViewBase<AgreementParts, ViewType.PrivacyPolicyView> {
  override OnEnterStart(): void {
    this.parts.txtContent.text = tlan('privacy_policy');
  }
}

/** The user agreement as a text inside the game. */
export class UserAgreementView extends UIViewBase<AgreementParts, ViewType.UserAgreementView> {
  override OnEnterStart(): void {
    this.parts.txtContent.text = tlan('terms_of_service');
  }
}
