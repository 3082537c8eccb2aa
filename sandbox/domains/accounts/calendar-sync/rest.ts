/*
 * Answers the requests that connect a person's calendars and serves the feeds that calendar
 * programs read. A code from Google becomes an auth; sent settings pass through readSync before
 * they are stored, and syncResource shapes what is sent back. Settings are looked up through
 * syncsOf, so a person reaches only those they made. The feed route has no person and goes by its
 * address instead.
 */
import { refusedField } from '#sandbox/http/sentFields.ts';
import { eventsOf, feedPath, findFeed, mayExport, mayImport } from '#sandbox/engines/calendarSync/feed.ts';
import { writeICalendar } from '#sandbox/engines/calendarSync/iCalendar.ts';
import { endSync, runSync } from '#sandbox/engines/calendarSync/runSync.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { CalendarSync } from '#sandbox/model/calendarSync.ts';
import { GOOGLE_CALENDAR_SCOPE } from '#src/accounts/calendar-sync/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { ownAuth, readSync, saveSync, type SentSync } from './sentSyncs.ts';

const CODE_LIFE = 10 * 60_000;

/**
 * The url has three cases: null for a feed during a PIN session, the full address for a feed
 * otherwise, and the external address for a sync without a feed token. The account name is looked
 * up for each answer and is null without an auth.
 */
const syncResource = ({ tables, session, addressOf }: Visit, sync: CalendarSync) => {
  const { id, employeeId, name, authId, syncDirection, type, status, lastSync, showsClientNames } = sync;
  return resource('calendar-sync-settings', {
    id,
    employeeId,
    name,
    authId,
    syncDirection,
    type,
    status,
    lastSync,
    showsClientNames,
    externalAccountName: tables.calendarAuths.get(authId)?.email ?? null,
    // The address of a feed opens for longer than a PIN.
    url: sync.feedToken
      ? session.device?.isPinSession
        ? null
        : addressOf(feedPath(sync.feedToken))
      : sync.externalUrl,
  });
};

/**
 * Goes by who made the sync, not by whose calendar it is: one made for a colleague is listed for
 * its maker.
 */
const syncsOf = ({ tables, employee }: Visit) =>
  tables.calendarSyncsOf(employee.businessId).filter(({ createdById }) => createdById === employee.id);

/**
 * Searches only the person's own syncs, so the id of somebody else's gives the same 404 as an
 * unknown one.
 */
function namedSync(request: RestRequest) {
  const sync = syncsOf(request).find(({ id }) => id === request.params.id);
  if (!sync) throw new Refusal(404, 'This calendar sync doesn’t exist.');
  return sync;
}

export default restDomain(
  {
    'GET /api/calendar-sync-settings': (request) =>
      jsonApi(syncsOf(request).map((sync) => syncResource(request, sync))),

    /** Whose calendars the person may sync. */
    'GET /api/calendar-sync-employees': ({ tables, employee }) =>
      jsonApi(
        tables
          .employeesOf(employee.businessId)
          .filter(
            ({ id, deletedAt, providesServices }) => !deletedAt && (providesServices || id === employee.id),
          )
          .filter(({ id }) => mayExport(tables, employee, id))
          .map(({ id, firstName, lastName }) =>
            resource('calendar-sync-employees', {
              id,
              name: fullNameOf({ firstName, lastName }),
              isOwn: id === employee.id,
              mayImport: mayImport(tables, employee, id),
            }),
          ),
      ),

    'POST /api/calendar-sync-auths': ({ world, tables, person, workspace, body }) => {
      const grant = tables.socialTokens.get(attributesOf<{ serverAuthCode: string }>(body).serverAuthCode);
      // An unknown code and one without the calendar scope get the same answer. Neither is
      // removed, as this comes before the removal.
      if (!grant?.offlineScopes?.includes(GOOGLE_CALENDAR_SCOPE)) throw refusedField('serverAuthCode');
      // Removed before its age is checked, so a code that came too late is used up as well.
      tables.socialTokens.remove(grant.id);
      if (world.clock.milliseconds - grant.issuedAt > CODE_LIFE)
        throw refusedField('serverAuthCode', 'expired');
      const { calendarAuths } = tables;
      const auth = { businessId: workspace.id, accountId: person.id, email: grant.email };
      // Connecting the same account again in the same workspace gives back the existing auth, so
      // syncs that hold its id go on working and no second one appears.
      const { id } =
        calendarAuths.find(
          ({ businessId, accountId, email }) =>
            businessId === auth.businessId && accountId === auth.accountId && email === auth.email,
        ) ?? calendarAuths.add({ id: calendarAuths.newId(workspace.id), ...auth });
      return jsonApi(resource('calendar-sync-auths', { id, externalAccountName: auth.email }), {}, 201);
    },

    'DELETE /api/calendar-sync-auths/:id': (request) => {
      const { id } = ownAuth(request, request.params.id);
      // Ends the syncs that use this auth while it still exists; it is removed last, so none is
      // left pointing to a missing one.
      for (const sync of syncsOf(request)) if (sync.authId === id) endSync(request.world, sync);
      request.tables.calendarAuths.remove(id);
      return noContent();
    },

    'POST /api/calendar-sync-settings': (request) => {
      const sync = saveSync(request, readSync(request, attributesOf<SentSync>(request.body)));
      return jsonApi(syncResource(request, sync), {}, 201);
    },

    'POST /api/calendar-sync-settings-batch': (request) => {
      request.admit();
      const { employees, ...shared } = attributesOf<SentSync & { employees: SentSync[] }>(request.body);
      // Without this, an empty list would answer 201 with nothing saved.
      if (!Array.isArray(employees) || !employees.length) throw refusedField('employees', 'blank');
      // Reads every wish before the first is saved: if readSync throws at the third, the first two
      // aren't stored either. Employee and name come from each entry and win over the shared
      // attributes.
      const wishes = employees.map(({ employeeId, name }) =>
        readSync(request, { ...shared, employeeId, name }),
      );
      return jsonApi(
        wishes.map((wish) => syncResource(request, saveSync(request, wish))),
        {},
        201,
      );
    },

    /** Saving without a change also runs the sync again. */
    'PATCH /api/calendar-sync-settings/:id': (request) => {
      const sync = namedSync(request);
      const { id, employeeId, type, authId, syncDirection } = sync;
      const fixed = { employeeId, type, authId, ...(type === 'custom' && { syncDirection }) };
      // Later parts win: the stored sync, then what was sent, then the fixed fields. Sending a new
      // name and another type therefore changes only the name. The direction is fixed for custom
      // syncs alone.
      const changed = readSync(request, { ...sync, ...attributesOf<SentSync>(request.body), ...fixed });
      // Stored before the run, as runSync is given only the id.
      request.tables.calendarSyncs.change(id, changed);
      return jsonApi(syncResource(request, runSync(request.world, id)));
    },

    'DELETE /api/calendar-sync-settings/:id': (request) => {
      endSync(request.world, namedSync(request));
      return noContent();
    },

    /** A calendar program has no session: the address is the secret. */
    'GET /calendar-feeds/:token/calendar.ics': ({ world, tables, url }) => {
      // Looked up by the whole path, not by the token alone.
      const sync = findFeed(tables, url.pathname);
      if (!sync) throw new Refusal(404, 'This calendar doesn’t exist.');
      // Written anew for each request, so a calendar program gets the events as they are now.
      return {
        status: 200,
        headers: { 'Content-Type': 'text/calendar; charset=utf-8' },
        body: writeICalendar(sync.name, eventsOf(world, sync), world.clock.now()),
      };
    },
  },
  '',
);
