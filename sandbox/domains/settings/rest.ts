/*
 * Answers read requests about a business's locations, their pictures, opening hours and closed
 * dates, and the channels it can send through. The handlers take tables and query values from the
 * visit, turn rows into resources and wrap them with jsonApi. closedDateResource is exported
 * because sandbox/domains/settings/scheduling/rest.ts answers a saved closed date with it, so a
 * listed and a saved one have the same shape.
 */
import { closedDatesWithin } from '#sandbox/engines/work/closedDates.ts';
import { jsonApi, link, links, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClosedDate } from '#sandbox/model/business.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { locationTipsResource, locationResource } from '#sandbox/engines/onWire/locationResource.ts';

/**
 * An empty locationIds means that the whole business is closed. It is spelled out as allLocations:
 * true, next to an empty list of links.
 */
export const closedDateResource = ({ locationIds, ...closed }: ClosedDate) =>
  resource(
    'closed-dates',
    { ...closed, allLocations: locationIds.length === 0 },
    { locations: links('locations', locationIds) },
  );

/** The first picture on a location's public page. While the page is offline, only the business itself sees it. */
function locationImageResource(visit: Visit, id: string) {
  const { tables, workspace, world } = visit;
  const location = tables.locations.get(id);
  // An unknown id, a hidden page and a page without pictures all end in a null url. The resource
  // is still returned, so the caller gets one entry for each id it asked about.
  const isShown = location && (location.isOnline || location.businessId === workspace.id);
  const fileId = isShown && tables.marketplaceProfiles.get(id)?.imageIds[0];
  const url = fileId ? fileAddress(visit, fileId) : null;
  return resource(
    'location-images',
    {
      id,
      thumbUrl: url,
      mediumUrl: url,
      fullUrl: url,
      shouldCrop: false,
      fetchedTimestamp: world.clock.now().toString(),
    },
    { location: link('locations', id) },
  );
}

export default restDomain({
  'GET /location-images': (visit) => {
    visit.admit();
    // An empty locationIds[] parameter gives an empty string, which is dropped here.
    const ids = visit.query.getAll('locationIds[]').filter(Boolean);
    return jsonApi(ids.map((id) => locationImageResource(visit, id)));
  },

  'GET /provider-available-channels': ({ workspace: { id, countryCode } }) =>
    jsonApi(
      resource('provider-available-channels', { id, email: true, sms: true, whatsapp: countryCode !== 'US' }),
    ),

  'GET /locations': ({ tables, workspace }) =>
    jsonApi(
      tables.locationsOf(workspace.id).map((location) => locationResource(tables, location)),
      {
        included: tables.locationsOf(workspace.id).map((location) => locationTipsResource(tables, location)),
      },
    ),

  'GET /locations/:id/working-hours-ranges': ({ tables, params, own }) =>
    jsonApi(
      own(tables.locations, params.id).openingHours.map(({ weekday, start, end }) =>
        resource('location-working-hours-ranges', {
          id: `${params.id}-${weekday}`,
          dayOfWeek: WEEK_DAYS[weekday],
          startTime: toSeconds(start),
          endTime: toSeconds(end),
        }),
      ),
    ),

  'GET /closed-dates': ({ tables, workspace, query, own }) => {
    // query.get gives null for a missing parameter, and destructuring defaults apply only to
    // undefined, hence the conversion.
    const [locationId, from = '', to = '9999-12-31'] = ['locationId', 'dateFrom', 'dateTo'].map(
      (name) => query.get(name) ?? undefined,
    );
    // The dates narrow the list only when a location is given. Without one, all closed dates of
    // the business are returned and from and to are ignored.
    const closed = locationId
      ? closedDatesWithin(tables, own(tables.locations, locationId).id, from, to)
      : tables.closedDatesOf(workspace.id);
    return jsonApi(closed.map(closedDateResource));
  },
});
