import { useCallback } from 'react';
import { currentHistory } from './history.ts';
import { useAddressParam } from './useRouterLocation.ts';

/** The open tab, kept in the address as "tab". The default tab is left out. */
export function useQueryTab(defaultTab: string) {
  const tabKey = useAddressParam('tab') || defaultTab;

  const setTabKey = useCallback(
    (tab: string) => {
      const { pathname, search, state } = currentHistory().location;
      const params = new URLSearchParams(search);
      if (tab === defaultTab) params.delete('tab');
      else params.set('tab', tab);
      const query = params.toString();
      currentHistory().replace({ pathname, search: query && `?${query}` }, state);
    },
    [defaultTab],
  );

  return { tabKey, setTabKey };
}
