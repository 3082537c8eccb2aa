import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { onApiEvent } from './apiEvents.ts';

const SIGN_IN_PATH = '/users/sign-in';

/** From now on, whoever the services no longer know goes to the sign-in page, and back afterwards. */
export const leaveForSignInWhenUnauthorized = () =>
  onApiEvent('unauthorized', () => {
    const { pathname, search } = currentHistory().location;
    // The other requests under way are refused, too; one of them is enough.
    resetData();
    if (pathname.startsWith(SIGN_IN_PATH)) return;
    redirectTo(SIGN_IN_PATH, { queryParams: { redirectTo: buildAppUrl(pathname + search) } });
  });
