import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __, dngettext: n__ } = bindTranslationDomain('resources_shared_default');
