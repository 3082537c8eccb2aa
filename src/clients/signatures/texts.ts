/*
 * Binds the translation functions for the signature texts to their domain.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __, dpgettext: p__ } = bindTranslationDomain('e_signatures_default');
