import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

const KEY = STORAGE_KEYS.pushBannerClosed;

export const isPushBannerClosed = () => safeLocalStorage.get(KEY) !== '';
export const rememberPushBannerClosed = () => void safeLocalStorage.set(KEY, 'yes');
/** If notifications were allowed before, people should know that they are off now. */
export const forgetPushBannerClosed = () => void safeLocalStorage.remove(KEY);
