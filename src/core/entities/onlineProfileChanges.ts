import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import type { Location } from './Location.ts';
import { LocationOnlineProfile } from './LocationOnlineProfile.ts';

/** For each field of a location's published profile, whether the location's own value differs by now. */
export const getOnlineProfileChanges = createOrmSelector(
  (session, location?: Location | null): Record<string, boolean> => {
    const profile = location?.onlineProfile ?? session.get(LocationOnlineProfile, location?.id);
    const own = location as unknown as Record<string, unknown>;
    return Object.fromEntries(
      Object.keys(profile ?? {}).map((field) => [field, own[field] !== profile![field]]),
    );
  },
);
