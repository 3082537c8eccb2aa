/*
 * Binds the translation functions to the "orders_default" text domain.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __, dpgettext: p__ } = bindTranslationDomain('orders_default');
