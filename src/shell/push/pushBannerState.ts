import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

const KEY = STORAGE_KEYS.pushBannerClosed;

export const isPushBannerClosed = () => safeLocalStorage.get(KEY) !== '';
export const rememberPushBannerClosed = () => void safeLocalStorage.set(KEY, 'yes');
/** Once notifications were allowed, turning them off again is worth telling. */
export const forgetPushBannerClosed = () => void safeLocalStorage.remove(KEY);
