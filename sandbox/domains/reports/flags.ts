/*
 * Gives the one flag its value, checked against `Flags`.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default { SORVEDA_MALL_GTO_INTEGRATION: 'SG' } satisfies Flags;
