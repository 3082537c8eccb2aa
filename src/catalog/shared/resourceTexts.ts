/*
 * Binds the gettext functions to the translation domain of the resources.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const {
  dgettext: __,
  dngettext: n__,
  dpgettext: p__,
} = bindTranslationDomain('resources_shared_default');
