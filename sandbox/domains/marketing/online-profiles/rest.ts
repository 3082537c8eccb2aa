/*
 * Serves the marketplace pages of a business: its fees, its badge, and the profile, figures and
 * activities of each location. The routes for one location go through `ownLocation`, which checks
 * the permission and finds the location. Changes are read and checked as a whole before they are
 * stored. Publishing is allowed only once no part of the profile is missing.
 */
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { feesOf } from '#sandbox/engines/platform/marketplaceFees.ts';
import { isPictureAllowed } from '#sandbox/domains/marketing/moderation/judge.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { StoredProfile } from '#sandbox/model/onlinePresence.ts';
import { uploadedFile } from '#sandbox/storage/storage.ts';
import {
  ONLINE_BOOKING_RESOURCE as TYPE,
  PROFILE_PICTURE_LIMIT,
  PROFILE_TEXT_LIMIT,
} from '#src/marketing/wire.ts';
import { activitiesOf, figuresOf } from './activity.ts';
import { profileOf } from '#sandbox/engines/calendar/shownTeam.ts';
import { describeProfile, setOnline, uploadPurposeOf } from './profiles.ts';

const LARGEST_PAGE = 100;

/** A location that the person can open, and that hasn't been deleted. */
function ownLocation(visit: Visit, id: string | undefined): Location {
  // Demanded before the location is looked up, so a person without the permission learns nothing
  // about the id.
  visit.demand('ONLINE_BOOKING');
  const location = visibleLocation(visit, id);
  // Being visible isn't enough: a deleted location can still be found, and is refused here.
  if (location.deletedAt) throw new Refusal(404, 'This location no longer exists.');
  return location;
}

/**
 * Returns only the fields that were sent, so all others keep their stored values. It stores
 * nothing and throws on the first field that it refuses.
 */
function readChanges(visit: RestRequest, location: Location): Partial<StoredProfile> {
  const { tables, own, body } = visit;
  const sent = attributesOf<{ about: string; imageIds: string[]; hiddenEmployeeIds: string[] }>(body);
  const changes: Partial<StoredProfile> = {};
  // Compared with undefined, so that an empty text can be sent to clear the description.
  if (sent.about !== undefined) changes.about = readText(sent.about, 'about', PROFILE_TEXT_LIMIT);
  if (sent.imageIds) {
    // A repeated id counts once, both for the limit and in the stored order.
    const imageIds = [...new Set(sent.imageIds.map(String))];
    const known = profileOf(tables, location).imageIds;
    // Pictures that the profile already has are accepted as they are. A new one must have been
    // uploaded for this very location and pass the check of its size and name.
    const isSound = (id: string) =>
      known.includes(id) || isPictureAllowed(uploadedFile(visit, id, uploadPurposeOf(location.id)));
    // The number is compared first, so a list that is too long is refused without opening any
    // file.
    if (imageIds.length > PROFILE_PICTURE_LIMIT || !imageIds.every(isSound)) throw refusedField('imageIds');
    changes.imageIds = imageIds;
  }
  // Each id is looked up among the employees through `own`, and the id of the row found is what
  // gets stored. An empty list hides nobody.
  if (sent.hiddenEmployeeIds)
    changes.hiddenEmployeeIds = sent.hiddenEmployeeIds.map((id) => own(tables.employees, String(id)).id);
  return changes;
}

export default restDomain({
  'GET /published-location-profiles-check': ({ tables, workspace }) =>
    jsonApi([], {
      meta: {
        publishedLocationProfilesCheck: tables
          .locationsOf(workspace.id)
          .some(({ isOnline, deletedAt }) => isOnline && !deletedAt),
      },
    }),

  /** The state of the business as a whole on the marketplace. */
  'GET /provider-badge-status': ({ tables, workspace }) => {
    // Deleted locations count neither as published nor in the total.
    const open = tables.locationsOf(workspace.id).filter(({ deletedAt }) => !deletedAt);
    const published = open.filter(({ isOnline }) => isOnline).length;
    return jsonApi(resource('provider-badge-statuses', { id: workspace.id, published, total: open.length }));
  },

  'GET /marketplace-fee-settings': (visit) => {
    visit.demand('ONLINE_BOOKING');
    const { world, tables, workspace } = visit;
    // Fees are asked for at the current moment, because a promotion has a beginning and an end.
    const fees = feesOf(tables, workspace.id, world.clock.now().toString());
    return jsonApi(resource(TYPE.FEES, { id: workspace.id, ...fees }));
  },

  'GET /marketplace-profiles/:id': (visit) =>
    jsonApi(resource(TYPE.PROFILE, describeProfile(visit, ownLocation(visit, visit.params.id)))),

  'PATCH /marketplace-profiles/:id': (visit) => {
    const { tables, params } = visit;
    const location = ownLocation(visit, params.id);
    // Must be read before the change, since the loop below compares the old pictures with the new
    // ones to find those that were removed.
    const earlier = profileOf(tables, location);
    // The changes are read before the table is touched, so a refused field leaves the profile as
    // it was. Below, a removed picture that is also in the portfolio keeps its file, or the
    // portfolio would point to nothing.
    const { imageIds } = tables.marketplaceProfiles.change(location.id, readChanges(visit, location));
    // Removed pictures are deleted, because anybody with the address could still open them.
    for (const id of earlier.imageIds)
      if (!imageIds.includes(id) && !tables.portfolioImages.get(id)) tables.files.remove(id);
    return jsonApi(resource(TYPE.PROFILE, describeProfile(visit, location)));
  },

  'GET /marketplace-profiles/:id/figures': (visit) =>
    jsonApi(resource(TYPE.FIGURES, figuresOf(visit, ownLocation(visit, visit.params.id)))),

  'GET /marketplace-profiles/:id/activities': (visit) => {
    const all = activitiesOf(visit, ownLocation(visit, visit.params.id));
    // Zero or no number gives 20, a negative one 1, and more than 100 is cut to 100.
    const limit = Math.min(Math.max(Number(visit.query.get('limit')) || 20, 1), LARGEST_PAGE);
    // Pages begin at 1: page 3 with a limit of 20 starts at row 40. A page past the end is empty,
    // while `total` still counts all rows.
    const start = (Math.max(Number(visit.query.get('page')) || 1, 1) - 1) * limit;
    const rows = all.slice(start, start + limit);
    return jsonApi(
      rows.map((activity) => resource(TYPE.ACTIVITY, activity)),
      { meta: { total: all.length } },
    );
  },

  /** From now on clients see the page, and book there. */
  'POST /marketplace-publications': (visit) => {
    const { locationId } = attributesOf<{ locationId: string }>(visit.body);
    const location = ownLocation(visit, locationId);
    const { missingParts } = describeProfile(visit, location);
    // Each missing part gets an error of its own, so the form can point at all of them at once.
    if (missingParts.length) throw refusedForm(missingParts.map((field) => ({ code: 'blank', field })));
    setOnline(visit, location, true);
    // The location is read anew, because `describeProfile` takes `isPublished` from the row it's
    // given and the earlier one was fetched before the change.
    return jsonApi(resource(TYPE.PROFILE, describeProfile(visit, visit.tables.locations.need(location.id))));
  },
});
