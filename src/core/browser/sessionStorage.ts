import { guardStorage } from '#src/core/startup/localStorage.ts';

/** Like `safeLocalStorage`, for values that may be lost when the tab closes. */
export const safeSessionStorage = guardStorage(() => sessionStorage);
