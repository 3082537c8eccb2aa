/*
 * Binds the translation functions to one text domain, under short names.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dngettext: n__,
  dhtmlgettext: html__,
} = bindTranslationDomain('customer_segmentation_shared_default');
