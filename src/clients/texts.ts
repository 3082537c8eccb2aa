/*
 * Binds the translation functions for the client texts to their domain.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dngettext: n__,
  dhtmlgettext: html__,
  dpgettext: p__,
} = bindTranslationDomain('customers_default');
