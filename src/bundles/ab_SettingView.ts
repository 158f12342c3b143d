/*
 * Bundles the settings view with the two agreement views, whose lower-case imports need explicit
 * keys.
 */
import { defineBundle } from '@/engine';
import { privacyPolicy, userAgreement } from '@/game/player/settings/AgreementViews.prefab';
import SettingView from '@/game/player/settings/SettingView.prefab';

export default defineBundle({ SettingView, PrivacyPolicyView: privacyPolicy, UserAgreementView: userAgreement });
