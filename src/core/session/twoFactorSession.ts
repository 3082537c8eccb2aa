import { createResettableStore } from '#src/core/store/createResettableStore.ts';

// In memory only: the token opens what the second factor protects.
export const twoFactorSessionStore = createResettableStore(
  () => ({ twoFactorRunToken: undefined as string | undefined }),
  (access) => ({
    beginSession: (twoFactorRunToken: string) => access.set({ twoFactorRunToken }),
    clearSession: () => access.set({ twoFactorRunToken: undefined }),
  }),
);

/** The second factor that the person has passed already, for the requests that ask for one. */
export function useTwoFactorSession() {
  const { twoFactorRunToken } = twoFactorSessionStore();
  return {
    twoFactorRunToken,
    isSessionActive: twoFactorRunToken !== undefined,
    clearSession: twoFactorSessionStore.clearSession,
  };
}
