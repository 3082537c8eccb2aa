/*
 * Binds the html__ translation tag to the customers_default text domain.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dhtmlgettext: html__ } = bindTranslationDomain('customers_default');
