import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

/** The team's shifts by day. The team area adds it to its pages and checks the rights. */
export const RosterPage = lazyPage(() => import('#src/calendar/roster/RosterPage.tsx'));
