/*
 * Binds the translation functions to the connect_default domain, under short names.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dngettext: n__,
  dpgettext: p__,
  dhtmlgettext: html__,
} = bindTranslationDomain('connect_default');
