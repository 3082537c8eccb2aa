import { entryIndex } from '#src/core/routing/journal.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';

/** Returns to the page that opened the form. */
export const leaveForm = () => (entryIndex() > 0 ? navigateBack() : redirectTo(TEAM_PATHS.ROOT));
