/*
 * Answers with a workspace's whole service menu as one JSON:API document, and creates service
 * groups. Each unarchived service or bundle becomes entries, which are the primary data, and
 * supporting records, which go to `included` with its menu item. Categories and locations follow
 * there. Resources refer to one another by type and id, so an id built in one helper has to match
 * the links made elsewhere.
 */
import { readGroupFields } from './readGroupFields.ts';
import { isOfferedAt } from '#sandbox/engines/menu/offers.ts';
import { jsonApi, link, links, resource, type Resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Bundle, Service } from '#sandbox/model/catalog.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import {
  groupsOf,
  isBundle,
  levelsOf,
  levelTermsOf,
  menuIdOf,
  menuOf,
  requirementsOf,
  roomsOf,
  versionOf,
} from '#sandbox/engines/menu/menuOnWire.ts';

const idsOf = (rows: readonly { id: string }[]) => rows.map(({ id }) => id);

const entryResource = (
  id: string,
  { sortingId, groupId }: Service | Bundle,
  holds: Record<string, ReturnType<typeof link>>,
) =>
  resource(
    'offer-catalog-items',
    { id, sortingId },
    { ...holds, category: link('offer-catalog-categories', groupId) },
  );

/**
 * A service gives one entry per pricing level but only one `services` record, which the levels
 * link back to. With levels 7 and 8 the entries are spl7 and spl8; a service without levels gives
 * no entry, though its record is still sent.
 */
function serviceResources(tables: Tables, service: Service) {
  const { id, name, description, onlineBookingEnabled, voucherEnabled, employeeRequired, patchTestRequired } =
    service;
  const levels = levelsOf(tables, id);
  const terms = {
    id,
    name,
    description,
    onlineBookingEnabled,
    voucherEnabled,
    employeeRequired,
    patchTestRequired,
    serviceAddOnGroupIds: service.addOnGroupIds,
    resourceRequirements: requirementsOf(tables, service),
    rooms: roomsOf(tables, service).map((room) => ({ id: room.id })),
  };
  return {
    entries: levels.map((level) =>
      entryResource(`spl${level.id}`, service, {
        servicePricingLevel: link('service-pricing-levels', level.id),
      }),
    ),
    records: [
      resource('services', terms, { pricingLevels: links('service-pricing-levels', idsOf(levels)) }),
      ...levels.map((level) =>
        resource('service-pricing-levels', levelTermsOf(level), { service: link('services', id) }),
      ),
    ],
  };
}

/**
 * A bundle has no levels, so it gives a single entry: bundle 12 becomes p12. The link to its
 * version uses the bundle's own id.
 */
const bundleResources = (bundle: Bundle) => ({
  entries: [entryResource(`p${bundle.id}`, bundle, { package: link('packages', bundle.id) })],
  records: [
    resource(
      'packages',
      { id: bundle.id, name: bundle.name },
      { packageVersions: links('package-versions', [bundle.id]) },
    ),
    resource('package-versions', versionOf(bundle)),
  ],
});

export default restDomain({
  'GET /offer-catalog-items': ({ tables, workspace }) => {
    const menu = menuOf(tables, workspace.id).filter(({ archived }) => !archived);
    const data: Resource[] = [];
    const included: Resource[] = [];

    for (const entry of menu) {
      const { entries, records } = isBundle(entry) ? bundleResources(entry) : serviceResources(tables, entry);
      const item = { type: isBundle(entry) ? 'package' : 'service', id: entry.id };
      // The menu item takes its id from menuIdOf, as the category links below do; if only one of
      // them changed, the categories would point at items that aren't in the document.
      const row = { id: menuIdOf(entry), sortingId: entry.sortingId, item };
      data.push(...entries);
      included.push(
        ...records,
        resource('offer-catalog-menu-items', row, { variants: links('offer-catalog-items', idsOf(entries)) }),
      );
    }
    // Items come from the filtered menu, so archived entries don't appear in their category. A
    // group with no entries left is still sent, with an empty list.
    for (const { id, name, appointmentColor, sortingId } of groupsOf(tables, workspace.id)) {
      const items = links(
        'offer-catalog-menu-items',
        menu.filter(({ groupId }) => groupId === id).map(menuIdOf),
      );
      included.push(
        resource('offer-catalog-categories', { id, name, appointmentColor, sortingId }, { items }),
      );
    }
    for (const { id } of tables.locationsOf(workspace.id)) {
      const offered = tables.servicesOf(workspace.id).filter((service) => isOfferedAt(service, id));
      included.push(resource('locations', { id }, { services: links('services', idsOf(offered)) }));
    }
    return jsonApi(data, { included });
  },

  'POST /service-group-create-update-requests': ({ tables, workspace: { id: businessId }, demand, body }) => {
    demand('SERVICES', 'CAN_MANAGE_PACKAGES');
    const { name, appointmentColor, description } = readGroupFields(body);
    // One more than the last group's number: after groups at 1, 2 and 5 the new one gets 6, and
    // the first group of all gets 1. This counts on groupsOf returning the highest number last.
    const sortingId = (groupsOf(tables, businessId).at(-1)?.sortingId ?? 0) + 1;
    const group = {
      id: tables.serviceGroups.newId(businessId),
      name,
      appointmentColor,
      description,
      sortingId,
    };
    // The businessId goes into the stored row only; the answer is built from `group`, which
    // doesn't have it.
    tables.serviceGroups.add({ ...group, businessId });
    return jsonApi(resource('offer-catalog-categories', group), {}, 201);
  },
});
