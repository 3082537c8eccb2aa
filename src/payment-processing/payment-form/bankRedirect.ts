// The way to the bank and back. What the person brings back stands in the address.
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

/** Leaves a copy of the present entry behind the one to come back to. */
export function markHistoryBeforeRedirect() {
  const { location, push } = currentHistory();
  push(location, location.state);
  safeSessionStorage.set(MARK_KEY, String(window.history.length));
}

/** Back to the entry before the mark, so that nobody gets to the bank again by going back. */
export function returnToHistoryMarker() {
  const marked = Number(safeSessionStorage.get(MARK_KEY));
  safeSessionStorage.remove(MARK_KEY);
  const grown = window.history.length - marked;
  goBack(grown > 0 ? grown + 1 : 1);
}

/** Whether this tab went to the bank and hasn't returned to where it left. */
export const hasHistoryMarker = () => Boolean(safeSessionStorage.get(MARK_KEY));

/** Takes what the bank said out of the address. */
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
