/*
 * Remembers and finds the way back from a deal through the state of the history entry, with the
 * deals list as the fallback.
 */
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { DEAL_ROUTES } from '#src/marketing/paths.ts';

interface EntryState {
  /** The page from which somebody came to a deal or its wizard. */
  redirectFrom?: string;
}

/**
 * Keeps the query, so that filters held in the address survive the return.
 */
export const currentAddress = () => {
  const { pathname, search } = currentHistory().location;
  return pathname + search;
};

/**
 * An entry's state can be null.
 */
export const getDealsReturnPath = () =>
  getSafeRedirectPath((currentHistory().location.state as EntryState | null)?.redirectFrom, DEAL_ROUTES.LIST);

export const returnFromDeal = (path = getDealsReturnPath()) => navigateBack(path, { strict: true });
