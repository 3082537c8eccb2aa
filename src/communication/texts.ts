import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __, dngettext: n__ } = bindTranslationDomain('connect_default');
