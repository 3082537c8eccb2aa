import { guardStorage } from '#src/core/startup/localStorage.ts';

/** Like `safeLocalStorage`, for what may be forgotten with the tab. */
export const safeSessionStorage = guardStorage(() => sessionStorage);
