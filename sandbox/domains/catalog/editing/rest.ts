/*
 * Serves the REST routes that archive, restore, delete and sort the menu's services, bundles and
 * groups. Handlers run through write, which demands the SERVICES permission, and turn ids into
 * rows with entryOf or withGroup. Archiving asks about prepaid use first, then stamps the rows
 * with archivedWith, the menu id of whatever caused it; bringBack later reads that stamp to find
 * what belongs together. Sorting goes through order, which numbers a group's entries from 1.
 */
import {
  groupsOf,
  isBundle,
  levelsOf,
  menuIdOf,
  menuOf,
  servicesIn,
} from '#sandbox/engines/menu/menuOnWire.ts';
import { readGroupFields } from '#sandbox/domains/catalog/menu/readGroupFields.ts';
import { undeleted } from '#sandbox/http/sentFields.ts';
import { isConfirmedIn } from '#sandbox/http/dependents.ts';
import { type Answer, noContent } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, relatedIds } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Bundle, MenuEntry, Service } from '#sandbox/model/catalog.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { endPackagesWith, dependentsOfItems } from './prepaidUse.ts';
import { profilesLeftEmpty } from './saveBundle.ts';
import { demandThat } from './saveService.ts';

type Entry = Service | Bundle;

/**
 * The members that changeEntry may write, limited to those that services and bundles have in
 * common.
 */
type Shared = Partial<MenuEntry & Pick<Entry, 'archived' | 'groupId' | 'sortingId'>>;

interface Command<Attributes> {
  data?: { id: string; attributes: Attributes }[];
}

/**
 * Clears the cause as well, or a later bringBack for the same cause would pick the entry up again.
 */
const BACK = { archived: false, archivedAt: null, archivedWith: null };

const changeEntry = (tables: Tables, entry: Entry, changes: Shared) =>
  isBundle(entry) ? tables.bundles.change(entry.id, changes) : tables.services.change(entry.id, changes);

/** By its id in the menu: "s12" or "p3". */
const entryOf = ({ tables, own }: Visit, id: string): Entry =>
  id.startsWith('p') ? own(tables.bundles, id.slice(1)) : own(tables.services, id.slice(1));

const entriesIn = ({ tables, workspace }: Visit, groupId: string) =>
  menuOf(tables, workspace.id).filter((entry) => entry.groupId === groupId);

/**
 * Services are compared by identity, so entries must be the rows from the tables and not copies.
 * Archived bundles are left out, which means that this has to be asked before the bundles are
 * archived.
 */
const bundlesWith = ({ tables, workspace }: Visit, entries: readonly Entry[]) =>
  tables
    .bundlesOf(workspace.id)
    .filter(
      (bundle) => !bundle.archived && servicesIn(tables, bundle).some((service) => entries.includes(service)),
    );

/** "spl12" and "p3", as packages name what they include. A service takes its bundles with it. */
const goingWith = (visit: Visit, entries: readonly Entry[]) => ({
  type: 'SERVICES' as const,
  ids: [...entries, ...bundlesWith(visit, entries)].flatMap((entry) =>
    isBundle(entry) ? [`p${entry.id}`] : levelsOf(visit.tables, entry.id).map(({ id }) => `spl${id}`),
  ),
});

/**
 * Tells what archiving these entries would affect, without changing anything. Its dependents come
 * from the same goingWith list that archive uses, so the preview matches the later question.
 */
function affectedBy(visit: Visit, entries: readonly Entry[]) {
  const { tables, workspace } = visit;
  // Memberships name pricing levels by their plain ids here, unlike the prefixed ones in
  // goingWith.
  const levelIds = entries.flatMap((entry) =>
    isBundle(entry) ? [] : levelsOf(tables, entry.id).map(({ id }) => id),
  );
  const named = ({ id, name }: { id: string; name: string }) => ({ id, name });
  const meta = {
    affectedPackages: bundlesWith(visit, entries)
      .filter((bundle) => !entries.includes(bundle))
      .map(named),
    affectedPaidPlans: tables.membershipTemplates
      .where(({ businessId, deletedAt }) => businessId === workspace.id && !deletedAt)
      .filter(({ pricingLevelIds }) => pricingLevelIds?.some((id) => levelIds.includes(id)))
      .map(named),
    affectedLocationProfiles:
      entries.length === 1
        ? entries.filter(isBundle).flatMap((bundle) => profilesLeftEmpty(tables, bundle))
        : [],
    dependents: dependentsOfItems(visit, goingWith(visit, entries)),
  };
  return jsonApi([], { meta });
}

/** A bundle can't be booked without one of its services, so it leaves the menu with them. */
function archive(visit: Visit, entries: readonly Entry[], cause: string, isDeleted = false) {
  // Has to come first: it may refuse for want of confirmation, and it needs the menu as it was
  // before the change.
  endPackagesWith(visit, goingWith(visit, entries), isConfirmedIn(visit.query));
  const archivedAt = visit.world.clock.now().toString();
  const gone = { archived: true, archivedAt, archivedWith: cause };
  // Entries that were archived earlier keep their own cause. If s12 was archived by itself and
  // then its group g4 is, s12 keeps "s12" and stays archived when g4 comes back.
  for (const entry of [...bundlesWith(visit, entries), ...entries.filter(({ archived }) => !archived)])
    changeEntry(visit.tables, entry, gone);
  // Deletion covers the named entries, including those archived before. Bundles that merely went
  // along are archived, not deleted.
  if (isDeleted) for (const entry of entries) changeEntry(visit.tables, entry, { isDeleted });
}

const isWhole = (tables: Tables, entry: Entry) =>
  !isBundle(entry) || servicesIn(tables, entry).every(({ archived }) => !archived);

function bringBack({ tables, workspace }: Visit, cause: string) {
  // Services come before bundles because isWhole looks at the services' current state. For "s12",
  // service 12 returns first, and a bundle archived with it can follow if its other services are
  // on the menu too.
  for (const entry of [...tables.servicesOf(workspace.id), ...tables.bundlesOf(workspace.id)]) {
    // The entry named by the cause returns even if something else archived it, as when s12 left
    // with g4 and is restored alone.
    const isDue = entry.archivedWith === cause || menuIdOf(entry) === cause;
    if (!isDue || entry.isDeleted || !isWhole(tables, entry)) continue;
    changeEntry(tables, entry, BACK);
    // An entry in an archived group would come back to a group that is off the menu, so the group
    // returns with it.
    tables.serviceGroups.change(entry.groupId, { archivedAt: null });
  }
}

/**
 * Sets the group too, so an entry listed here moves over from wherever it was.
 */
function order({ tables }: Visit, groupId: string, entries: readonly Entry[]) {
  for (const [place, entry] of entries.entries())
    changeEntry(tables, entry, { groupId, sortingId: place + 1 });
}

const write = (make: (visit: RestRequest, id: string) => Answer | void) => (visit: RestRequest) => {
  visit.demand('SERVICES');
  // A handler that returns nothing is answered with no content.
  return make(visit, visit.params.id ?? '') ?? noContent();
};

/**
 * The path carries a bare id, and the prefix makes it a menu id: 12 under services becomes "s12",
 * which serves both to find the entry and as the cause of archiving.
 */
const entryRoutes = (path: string, prefix: 's' | 'p') => ({
  [`GET /${path}/:id/affected-resources`]: write((visit, id) =>
    affectedBy(visit, [entryOf(visit, prefix + id)]),
  ),
  [`POST /${path}/:id/archive`]: write((visit, id) =>
    archive(visit, [entryOf(visit, prefix + id)], prefix + id),
  ),
  [`POST /${path}/:id/unarchive`]: write((visit, id) => {
    // bringBack skips a bundle that isn't whole without a word, so the request is refused here
    // with a reason. Services always pass.
    demandThat(
      isWhole(visit.tables, entryOf(visit, prefix + id)),
      'This bundle includes a service that’s no longer on the menu. Restore that service first.',
    );
    bringBack(visit, prefix + id);
  }),
  [`DELETE /${path}/:id`]: write((visit, id) =>
    archive(visit, [entryOf(visit, prefix + id)], prefix + id, true),
  ),
});

const withGroup = (make: (visit: RestRequest, id: string) => Answer | void) =>
  write((visit, id) => make(visit, visit.own(visit.tables.serviceGroups, id).id));

export default restDomain({
  ...entryRoutes('services', 's'),
  ...entryRoutes('packages', 'p'),

  'GET /service-groups/:id/affected-resources': withGroup((visit, id) =>
    affectedBy(visit, entriesIn(visit, id)),
  ),
  'POST /service-groups/:id/archive': withGroup((visit, id) => {
    // Entries go first, so a group whose archiving isn't confirmed stays on the menu itself.
    archive(visit, entriesIn(visit, id), `g${id}`);
    visit.tables.serviceGroups.change(id, { archivedAt: visit.world.clock.now().toString() });
  }),
  'POST /service-groups/:id/unarchive': withGroup((visit, id) => {
    // bringBack restores a group through its entries, which does nothing for an empty one, so the
    // group is restored here directly.
    visit.tables.serviceGroups.change(id, { archivedAt: null });
    bringBack(visit, `g${id}`);
  }),
  'DELETE /service-groups/:id': withGroup((visit, id) => {
    archive(visit, entriesIn(visit, id), `g${id}`, true);
    visit.tables.serviceGroups.change(id, { isDeleted: true });
  }),
  'PUT /service-group-create-update-requests/:id': withGroup(({ tables, body }, id) => {
    undeleted(tables.serviceGroups.need(id));
    tables.serviceGroups.change(id, readGroupFields(body));
  }),

  /** The entry moves before the first one with this sorting id or a higher one. */
  'PUT /offer-catalog-menu-item-sorting-update-requests/:id': write((visit, id) => {
    const entry = entryOf(visit, id);
    const groupId = visit.own(visit.tables.serviceGroups, relatedIds(visit.body, 'category')?.[0] ?? '').id;
    const { sortingId = 0 } = attributesOf<Entry>(visit.body);
    // The entry itself is taken out first, or it would be counted and appear twice when it moves
    // within its group.
    const others = entriesIn(visit, groupId).filter((other) => other !== entry);
    // The count of lower sorting ids is the index to insert at, given that the group's entries
    // come in sorting order. With others at 1, 2 and 4 and a sent 4, two are lower, so the entry
    // takes the third place and the last one becomes 4.
    order(
      visit,
      groupId,
      others.toSpliced(others.filter((other) => other.sortingId < sortingId).length, 0, entry),
    );
  }),

  /** Entries that aren't named, such as archived ones, come last. */
  'POST /offer-catalog-menu-batch-sorting-requests': write((visit) => {
    const { tables, workspace, own, body } = visit;
    // All ids are resolved before the first write, so an unknown one can't leave the menu half
    // sorted.
    const sent = ((body as Command<{ itemIds: string[] }>).data ?? []).map(({ id, attributes }) => ({
      id: own(tables.serviceGroups, id).id,
      entries: attributes.itemIds.map((itemId) => entryOf(visit, itemId)),
    }));
    // Gathered over all sent groups: an entry that moves from the first group to the second must
    // not be added to the end of the first as unnamed.
    const named = new Set(sent.flatMap(({ entries }) => entries.map(menuIdOf)));
    for (const { id, entries } of sent)
      order(visit, id, [...entries, ...entriesIn(visit, id).filter((entry) => !named.has(menuIdOf(entry)))]);
    // A Set keeps the first place of each id, so sent groups lead and the rest follow. Sent 5 and
    // 2 with 2, 5 and 9 stored gives 5, 2, 9, numbered 1 to 3.
    const groupIds = new Set([...sent, ...groupsOf(tables, workspace.id, true)].map(({ id }) => id));
    for (const [place, id] of [...groupIds].entries())
      tables.serviceGroups.change(id, { sortingId: place + 1 });
  }),

  'POST /offer-catalog-menu-items/booking-sequence': write((visit) => {
    const sent = ((visit.body as Command<{ bookingSortingId: string | null }>).data ?? []).map(
      ({ id, attributes }) => ({ entry: entryOf(visit, id), place: attributes.bookingSortingId }),
    );
    // Null clears the place and is kept apart because Number(null) would give 0.
    for (const { entry, place } of sent)
      changeEntry(visit.tables, entry, { bookingSortingId: place === null ? null : Number(place) });
  }),
});
