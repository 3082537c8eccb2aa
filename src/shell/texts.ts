/*
 * Binds the translation functions to the shell's own text domain.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dngettext: n__,
  dhtmlgettext: html__,
} = bindTranslationDomain('partners_shell_default');
