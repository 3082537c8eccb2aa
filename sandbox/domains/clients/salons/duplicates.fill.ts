import type { Client } from '#sandbox/model/clients.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/** Two with different tags, of whom each has one booking tomorrow: a merge of them shows on the calendar. */
function findPair({ tables, business, cases, day }: Site) {
  const coming = tables
    .bookingsAt(dayKey(tables.locationsOf(business.id)[0]!.id, day(1)))
    .flatMap(
      ({ appointmentId }) => tables.clients.get(tables.appointments.need(appointmentId).clientId) ?? [],
    );
  const once = coming.filter(
    (one) => one.tagIds.length && one.email && coming.indexOf(one) === coming.lastIndexOf(one),
  );
  const [kept] = once;
  const gone = once.find(({ tagIds }) => tagIds[0] !== kept!.tagIds[0]);
  const told = (one: Client) => ({
    id: one.id,
    name: fullNameOf(one),
    email: one.email,
    tag: tables.clientTags.need(one.tagIds[0]).name,
  });
  if (kept && gone) cases['two clients who come tomorrow'] = { kept: told(kept), gone: told(gone) };
}

/** `counts.duplicates` adds a second record for that many clients. */
export default {
  tables: ['smartMerges'],
  salons: ['main'],
  fill(site) {
    const { tables, business, counts, day } = site;
    // Reading the tags makes sure that they have been assigned to clients.
    if (tables.clientTagsOf(business.id).length) findPair(site);
    for (const client of tables.clientsOf(business.id).slice(0, counts.duplicates ?? 0))
      tables.clients.add({
        ...client,
        id: tables.clients.newId(business.id),
        mobileNumber: null,
        createdAt: `${day(0)}T08:00:00Z`,
      });
  },
} satisfies Filling;
