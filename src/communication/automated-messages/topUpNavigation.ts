import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';

/** Whether there is a page on which money is added. */
export const canTopUp = () => moduleRegistry.hasPage(AUTOMATED_MESSAGES_PATHS.TOP_UPS);

/** The page finds in its location's state where to come back to. */
export function navigateToTopUp(topUpMethod: 'manual' | 'automatic') {
  const { pathname, search } = currentHistory().location;
  navigateTo(AUTOMATED_MESSAGES_PATHS.TOP_UPS, {
    queryParams: { topUpMethod },
    userState: { redirectFrom: pathname + search },
  });
}
