/*
 * Decides whether the sales overview is shown, from a stored dismissal and, failing that, one
 * question to the server.
 */
import { useEffect, useState } from 'react';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { hasSalesOrders } from './overview.graphql.ts';

/**
 * Stored as the text 'false', which the hook compares literally.
 */
export const dismissPosOverview = () => STORAGE_KEYS.set(STORAGE_KEYS.showNewPosOverviewPage, 'false');

/** The overview is for businesses that haven't sold anything yet. If that can't be checked, it isn't shown. */
export function usePosOverview() {
  // A stored dismissal starts the state as closed, so no request is sent.
  const [state, setState] = useState<'asking' | 'shown' | 'closed'>(() =>
    STORAGE_KEYS.get(STORAGE_KEYS.showNewPosOverviewPage) === 'false' ? 'closed' : 'asking',
  );
  const isAsking = state === 'asking';

  useEffect(() => {
    if (!isAsking) return undefined;
    const request = mainGraphqlClient
      .query(hasSalesOrders, {}, { requestPolicy: 'network-only' })
      .subscribe(({ data, error }) =>
        setState(!error && data?.hasSalesOrders === false ? 'shown' : 'closed'),
      );
    // Unsubscribing keeps a late answer from reopening an overview closed in the meantime.
    return () => request.unsubscribe();
  }, [isAsking]);

  return { isAsking, showOverview: state === 'shown', closeOverview: () => setState('closed') };
}
