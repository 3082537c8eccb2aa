/*
 * Binds the singular and plural translation functions to one text domain.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __, dngettext: n__ } = bindTranslationDomain('appointments_shared_default');
