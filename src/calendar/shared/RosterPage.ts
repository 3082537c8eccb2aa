import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

/** The team's shifts by day. The area of the team gives it its place and its rights. */
export const RosterPage = lazyPage(() => import('#src/calendar/roster/RosterPage.tsx'));
