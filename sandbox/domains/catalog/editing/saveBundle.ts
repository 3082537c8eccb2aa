/*
 * Creates a bundle or changes a stored one. Ownership, amounts and the name are checked while the
 * new record is put together, and the table receives it as the last step. Before that, the menu
 * with the old bundle is compared with the menu holding the new one, so that a change which
 * empties a location's online offer is refused until the sender confirms it.
 */
import { locationIdsOf, menuOf } from '#sandbox/engines/menu/menuOnWire.ts';
import { isAmount, undeleted } from '#sandbox/http/sentFields.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Bundle, Service } from '#sandbox/model/catalog.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { demandThat, placeIn, readUniqueName } from './saveService.ts';

interface SentBundle extends Pick<
  Bundle,
  | 'name'
  | 'description'
  | 'gender'
  | 'onlineBookingEnabled'
  | 'type'
  | 'resourceAllocation'
  | 'items'
  | 'percentageDiscount'
  | 'retailPrice'
> {
  id?: string;
  idempotencyKey?: string;
  categoryId: string;
  confirmOfflineLocationProfiles: boolean;
}

/** The locations where nothing can be booked online any more once `after` replaces `before`. */
export function profilesLeftEmpty(tables: Tables, before: Bundle, after?: Bundle) {
  // An entry that is absent, archived or closed to online booking covers no location, so leaving
  // out `after` works like removing the bundle.
  const onlineAt = (entry?: Service | Bundle) =>
    entry?.onlineBookingEnabled && !entry.archived ? locationIdsOf(tables, entry) : [];
  // The old entry is left out by identity: a copy passed as `before` would still count as covering
  // its own locations.
  const covered = new Set(
    [...menuOf(tables, before.businessId).filter((entry) => entry !== before), after].flatMap(onlineAt),
  );
  return onlineAt(before)
    .filter((id) => !covered.has(id))
    .map((id) => ({ id, name: tables.locations.need(id).name }));
}

export function saveBundle(visit: Visit, sent: SentBundle): Bundle {
  const {
    tables,
    workspace: { id: businessId },
    own,
  } = visit;
  // The key and the confirmation are taken out here so that they don't end up in the stored
  // bundle.
  const { id: sentId, idempotencyKey: _, categoryId, confirmOfflineLocationProfiles, ...copied } = sent;
  const before = sentId ? undeleted(own(tables.bundles, sentId)) : undefined;
  const [retailPrice, percentageDiscount] = [sent.retailPrice ?? null, sent.percentageDiscount ?? null];

  demandThat(sent.items.length > 0, 'Add at least one service to the bundle.');
  demandThat(
    [retailPrice ?? 0, percentageDiscount ?? 0].every(isAmount) && Number(percentageDiscount) <= 100,
    'Enter a valid price, or a discount of up to 100%.',
  );
  // The level leads to its service, and that service must belong to the workspace; the result
  // itself isn't needed.
  for (const { pricingLevelId } of sent.items)
    own(tables.services, tables.pricingLevels.need(pricingLevelId).serviceId);
  // Later spreads win: `archived` is a default that a stored bundle overrides, while the checked
  // name, place and amounts replace the raw ones in `copied`. An item keeps its id only if the
  // stored bundle already had it.
  const bundle: Bundle = {
    archived: false,
    ...before,
    ...copied,
    ...placeIn(visit, categoryId, before),
    name: readUniqueName(
      sent.name,
      tables.bundlesOf(businessId).filter(({ id, isDeleted }) => id !== sentId && !isDeleted),
    ),
    id: before?.id ?? tables.bundles.newId(businessId),
    businessId,
    retailPrice,
    percentageDiscount,
    items: sent.items.map(({ id, pricingLevelId }) => ({
      id: before?.items.some((item) => item.id === id) ? id : `item-${tables.bundles.newId(businessId)}`,
      pricingLevelId,
    })),
  };
  const affectedLocationProfiles = before ? profilesLeftEmpty(tables, before, bundle) : [];
  if (affectedLocationProfiles.length && !confirmOfflineLocationProfiles)
    throw new Refusal(409, 'Some locations would have nothing left to book online.', {
      code: 'CONFIRMATION_REQUIRED',
      affectedLocationProfiles,
    });
  return tables.bundles.add(bundle);
}
