import { useState } from 'react';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { getModalRouteUrl, modalRoutePath } from '#src/core/routing/modalUrl.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { useAddressParam, useRouteParams } from '#src/core/routing/useRouterLocation.ts';

/** The section named in the address, or else the first. */
export function useSectionInAddress<Key extends string>(keys: readonly Key[]): Key {
  const named = useAddressParam('section');
  return keys.find((key) => key === named) ?? keys[0]!;
}

export const addressWithSection = (section: string) =>
  buildAppUrl(currentHistory().location.pathname, { keepQueryParams: true, queryParams: { section } });

/** The base address of a routed editor, and a way to close it that removes its section from the address. */
export function useEditorPlace(pattern: string) {
  const params = useRouteParams();
  const [basePath] = useState(() => getModalRouteUrl(pattern)(params).split('?')[0]!);
  const leave = () => returnTo(buildAppUrl(modalRoutePath(pattern), { queryParams: { section: '' } }));
  return { basePath, leave };
}
