/*
 * Binds gettext-style translation functions to one text domain and exports them under short names.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dpgettext: p__,
  dngettext: n__,
  dhtmlgettext: html__,
  dnhtmlgettext: nhtml__,
} = bindTranslationDomain('user_accounts_default');
