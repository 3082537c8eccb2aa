/*
 * Binds `__` to the translation domain 'payment_policy_shared_default'.
 */
import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __ } = bindTranslationDomain('payment_policy_shared_default');
