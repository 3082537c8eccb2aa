import { useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import {
  AUTOMATED_MESSAGES_PATHS,
  DEAL_AGREEMENT_PATHS,
  ONLINE_BOOKING_SETTINGS_PATH,
} from '#src/marketing/paths.ts';
import { BILLING_PATHS, SERVICES_SETTINGS_PATH } from '#src/settings/paths.ts';

const TODAY = [
  [AUTOMATED_MESSAGES_PATHS.ROOT, AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT],
  [SERVICES_SETTINGS_PATH, ONLINE_BOOKING_SETTINGS_PATH],
  // A business's agreement with the platform is now on its billing page.
  [DEAL_AGREEMENT_PATHS.ROOT, BILLING_PATHS.ROOT],
] as const;

/** For addresses that mails and bookmarks still name: leads to the page that does their job today. */
export default function MovedPage() {
  const [path] = useState(() => currentHistory().location.pathname);
  return <Redirect to={TODAY.find(([before]) => path.startsWith(before))?.[1] ?? '/'} />;
}
