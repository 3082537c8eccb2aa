import { useModalMatch } from '#src/core/routing/modalPlaces.ts';
import { getModalRouteUrl, modalRoutePath } from '#src/core/routing/modalUrl.ts';
import { returnTo } from '#src/core/routing/navigation.ts';

const WORD = 'menu';

export const closePhoneMenu = () => returnTo(modalRoutePath(WORD));

/** The phone's menu opens over the page like a modal, so that Back closes it. */
export function usePhoneMenu() {
  const isOpen = Boolean(useModalMatch(WORD));
  return { isOpen, address: isOpen ? modalRoutePath(WORD) : getModalRouteUrl(WORD)() };
}
