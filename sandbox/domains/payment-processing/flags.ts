import type { Flags } from '#sandbox/flags/flagStates.ts';

export default { TALMOR_BANK_ACCOUNT_METHOD_SECURITY_IMPROVEMENTS: true } satisfies Flags;
