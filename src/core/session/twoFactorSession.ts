import { createResettableStore } from '#src/core/store/createResettableStore.ts';

// Kept in memory only, because the token opens what the second factor protects.
export const twoFactorSessionStore = createResettableStore(
  () => ({ twoFactorRunToken: undefined as string | undefined }),
  (access) => ({
    beginSession: (twoFactorRunToken: string) => access.set({ twoFactorRunToken }),
    clearSession: () => access.set({ twoFactorRunToken: undefined }),
  }),
);

/** The second factor that the person has already passed, for requests that need one. */
export function useTwoFactorSession() {
  const { twoFactorRunToken } = twoFactorSessionStore();
  return {
    twoFactorRunToken,
    isSessionActive: twoFactorRunToken !== undefined,
    clearSession: twoFactorSessionStore.clearSession,
  };
}
