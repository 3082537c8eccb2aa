/*
 * Binds the translation functions for account texts to one domain.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dngettext: n__,
  dpgettext: p__,
  dhtmlgettext: html__,
  dnhtmlgettext: nhtml__,
} = bindTranslationDomain('user_accounts_default');
