/*
 * Binds the translation functions to one text domain under short names.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dpgettext: p__,
  dhtmlgettext: html__,
} = bindTranslationDomain('two_factor_auth_default');
