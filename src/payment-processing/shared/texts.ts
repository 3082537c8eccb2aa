/*
 * Binds `__` to one translation domain, so callers pass only the text.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __ } = bindTranslationDomain('card_processing_shared_default');
