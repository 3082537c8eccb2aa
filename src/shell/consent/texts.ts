/*
 * Binds dgettext to the user_consent_default domain and exports it as __.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __ } = bindTranslationDomain('user_consent_default');
