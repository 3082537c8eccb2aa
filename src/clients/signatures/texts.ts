import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __ } = bindTranslationDomain('e_signatures_default');
