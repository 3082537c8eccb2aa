/*
 * Binds the translation functions to one text domain and exports them under short names.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dhtmlgettext: html__,
  dngettext: n__,
  dpgettext: p__,
  dnpgettext: np__,
} = bindTranslationDomain('pin_authorization_default');
