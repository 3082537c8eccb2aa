import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';

interface TopUpAim {
  topUpMethod?: 'manual' | 'automatic';
  /** What is topped up; by default messages. */
  product?: string;
}

const here = () => {
  const { pathname, search } = currentHistory().location;
  return pathname + search;
};

/** The page finds in its location's state where to come back to. */
const open = (aim: TopUpAim, redirectFrom: string) =>
  navigateTo(AUTOMATED_MESSAGES_PATHS.TOP_UPS, { queryParams: { ...aim }, userState: { redirectFrom } });

export const navigateToTopUp = (topUpMethod?: TopUpAim['topUpMethod'], product?: string) =>
  open({ topUpMethod, product }, here());

/** For a modal that names the page below it as `from`: closing the top-up leads to that page, not to the modal. */
export function navigateToTopUpBehindModal(product?: string) {
  const { from } = (currentHistory().location.state ?? {}) as { from?: string };
  const page = from ? URL.parse(from) : null;
  open({ product }, page ? page.pathname + page.search : here());
}
