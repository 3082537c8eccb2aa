import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { generateId } from '#src/core/values/generateId.ts';

/** Another business neither finds this one's payment, nor may it use the same key. */
const place = () => `messageTopUp.unsettledTry.${getCurrentWorkspaceId() ?? ''}`;

/**
 * The key of the payment that this tab has begun, until it is known how that ended. It outlives a reload, Back and
 * another amount: so whatever is sent next is either the same payment, or follows one that is settled.
 */
export const unsettledTry = {
  get: () => safeSessionStorage.get(place()),
  begin(): string {
    const key = safeSessionStorage.get(place()) || generateId();
    safeSessionStorage.set(place(), key);
    return key;
  },
  settle: () => void safeSessionStorage.remove(place()),
};
