import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

const KEY = STORAGE_KEYS.zeroBalanceWarningSnoozed;
const DAY = 86_400_000;

/** The latest answer to the warning, until the server has it. */
export const answering: { last: Promise<unknown> } = { last: Promise.resolve() };

/** Snoozes the warning in this browser for a day, whether or not the server knows. */
export const snoozeHere = () => STORAGE_KEYS.set(KEY, String(Date.now() + DAY));

export const isSnoozed = () => Date.now() < Number(STORAGE_KEYS.get(KEY));
