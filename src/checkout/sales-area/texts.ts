/*
 * Binds this area's translation function to the `point_of_sale_default` domain.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __ } = bindTranslationDomain('point_of_sale_default');
