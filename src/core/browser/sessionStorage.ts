/** Like `safeLocalStorage`, for what may be forgotten with the tab. */
export const safeSessionStorage = {
  get(key: string, fallback = ''): string {
    try {
      return sessionStorage.getItem(key) ?? fallback;
    } catch {
      return fallback;
    }
  },
  set(key: string, value: string): void | null {
    try {
      sessionStorage.setItem(key, value);
    } catch {
      return null;
    }
  },
  remove(key: string): void | null {
    try {
      sessionStorage.removeItem(key);
    } catch {
      return null;
    }
  },
};
