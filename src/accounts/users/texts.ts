/*
 * Binds the translation functions to the `users_default` domain and exports them under short
 * names.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dpgettext: p__,
  dngettext: n__,
  dhtmlgettext: html__,
} = bindTranslationDomain('users_default');
