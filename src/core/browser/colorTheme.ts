import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

/** Sent to the window with the new theme as its detail: "light", "dark" or "auto". */
export const THEME_CHANGED_EVENT = 'theme-changed';

/** Puts the chosen theme on the document, and keeps it for the next visit. */
export function followThemeChanges() {
  window.addEventListener(THEME_CHANGED_EVENT, (event) => {
    const theme = (event as CustomEvent<string>).detail;
    if (!['light', 'dark', 'auto'].includes(theme)) return;
    document.documentElement.dataset.theme = theme;
    safeLocalStorage.set(STORAGE_KEYS.colorTheme, theme);
  });
}
