/*
 * Binds the translation functions to the texts of the reports, under short names.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dngettext: n__,
  dpgettext: p__,
  dnpgettext: np__,
  dhtmlgettext: html__,
} = bindTranslationDomain('reports_default');
