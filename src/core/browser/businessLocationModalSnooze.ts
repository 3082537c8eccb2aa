import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

/** Forgets when the prompt for the business's location was last put off. */
export const clearBusinessLocationModalSnooze = () =>
  void STORAGE_KEYS.remove(STORAGE_KEYS.businessLocationModalMaybeLaterClickedTimestamp);
