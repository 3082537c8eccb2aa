// Leaving for the bank and coming back. The bank's answer is in the address.
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { goBack } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';

const TOKENIZATION_KEY = 'tokenizationProcessId';
const RESULT_KEY = 'redirectResult';
const MARK_KEY = 'quorvelPartners.historyMarker';

const getParamsFromUrl = () => {
  const query = new URLSearchParams(currentHistory().location.search);
  return { tokenizationId: query.get(TOKENIZATION_KEY), redirectResult: query.get(RESULT_KEY) };
};

export function useTokenizationRedirect() {
  const tokenizationId = useAddressParam(TOKENIZATION_KEY);
  const redirectResult = useAddressParam(RESULT_KEY);
  return { tokenizationId, redirectResult, isRedirectComplete: tokenizationId !== null, getParamsFromUrl };
}

/** Adds a copy of the current history entry, so that there is one to come back to. */
export function markHistoryBeforeRedirect() {
  const { location, push } = currentHistory();
  push(location, location.state);
  safeSessionStorage.set(MARK_KEY, String(window.history.length));
}

/** Goes back to the entry before the mark, so that Back doesn't lead to the bank again. */
export function returnToHistoryMarker() {
  const marked = Number(safeSessionStorage.get(MARK_KEY));
  safeSessionStorage.remove(MARK_KEY);
  const grown = window.history.length - marked;
  goBack(grown > 0 ? grown + 1 : 1);
}

/** Whether this tab left for the bank and hasn't come back to its entry yet. */
export const hasHistoryMarker = () => Boolean(safeSessionStorage.get(MARK_KEY));

/** Removes the bank's answer from the address. */
export function forgetRedirect() {
  const { location, replace } = currentHistory();
  const query = new URLSearchParams(location.search);
  query.delete(TOKENIZATION_KEY);
  query.delete(RESULT_KEY);
  replace({ ...location, search: String(query) && `?${query}` }, location.state);
}

export function leaveForBank(address: string) {
  // A page that the browser brings back as it was knows nothing of the new account.
  window.addEventListener('pageshow', ({ persisted }) => persisted && location.reload());
  markHistoryBeforeRedirect();
  location.assign(address);
}
