import { bindTranslationDomain } from './bindTranslationDomain.ts';

const { dgettext: __, dngettext: n__, dpgettext: p__ } = bindTranslationDomain('shared_ui_default');

/** The texts of shared components that have no package of their own. */
export const sharedUiI18n = { __, n__, p__ };
