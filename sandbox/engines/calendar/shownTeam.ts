import { randomUUID } from 'node:crypto';
import type { Location } from '#sandbox/model/business.ts';
import type { StoredProfile } from '#sandbox/model/onlinePresence.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { teamAt } from './freeTimes.ts';

/** How a location presents itself online. Every location has a profile; it is written down with the first look. */
export const profileOf = (tables: Tables, { id, businessId }: Location): StoredProfile =>
  tables.marketplaceProfiles.get(id) ??
  tables.marketplaceProfiles.add({
    id,
    businessId,
    about: '',
    imageIds: [],
    hiddenEmployeeIds: [],
    previewToken: randomUUID(),
  });

export function chosenTeamAt(tables: Tables, location: Location) {
  const { hiddenEmployeeIds } = profileOf(tables, location);
  return teamAt(tables, location.id).filter(({ id }) => !hiddenEmployeeIds.includes(id));
}

/** The people whom clients can book there; somebody without services isn't shown. */
export const shownTeamAt = (tables: Tables, location: Location) =>
  chosenTeamAt(tables, location).filter(({ serviceIds }) => serviceIds.length > 0);
