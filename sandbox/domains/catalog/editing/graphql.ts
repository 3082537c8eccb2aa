/*
 * Answers GraphQL queries for services, bundles, upsellable memberships and commission settings,
 * and takes the mutations that save services, bundles and add-on groups. Queries read rows from
 * the visit's tables and reshape them for the schema, with detailsOf gathering what other tables
 * hold about one service. Mutations pass through change, which demands the SERVICES permission
 * before it hands over the input and the client's confirmation. Add-on groups are handled here in
 * full: their checks come before the first write, and services point to groups through
 * addOnGroupIds, so saving or deleting a group also writes to services.
 */
import {
  levelsOf,
  levelTermsOf,
  locationIdsOf,
  requirementsOf,
  versionOf,
} from '#sandbox/engines/menu/menuOnWire.ts';
import { earnsCommission } from '#sandbox/domains/catalog/earnsCommission.ts';
import { isAmount, undeleted } from '#sandbox/http/sentFields.ts';
import { campaignsOf } from '#sandbox/engines/wages/commissionCampaigns.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { AddOn, AddOnGroup, Service } from '#sandbox/model/catalog.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { campaignFor } from './commissionsOfService.ts';
import { saveBundle } from './saveBundle.ts';
import { demandThat, readUniqueName, saveService } from './saveService.ts';

/**
 * Without an id the group is new, and likewise each add-on. The description isn't part of what is
 * sent, so a save keeps the stored one.
 */
interface SentGroup extends Omit<AddOnGroup, 'id' | 'businessId' | 'description'> {
  id?: string;
  idempotencyKey?: string;
  serviceAddOns: (Omit<AddOn, 'id' | 'businessId' | 'groupId'> & { id?: string })[];
  serviceIds: string[];
}

/**
 * Wraps a mutation so that the permission is demanded before make runs. A make that needs no
 * confirmation, such as saveAddOnGroup, can leave out the third parameter.
 */
const change =
  <Input>(make: (visit: Visit, input: Input, isConfirmed?: boolean | null) => object) =>
  (_: unknown, { input, isConfirmed }: { input: Input; isConfirmed?: boolean | null }, visit: Visit) => {
    visit.demand('SERVICES');
    return make(visit, input, isConfirmed);
  };

/**
 * The order of the spread matters: members above ...service are defaults that the stored row
 * overrides, while those below it replace whatever the row holds under the same name. Overrides
 * are stored as maps and sent as a flat list, so the key of each map becomes locationId or
 * employeeId. A schedule such as { 1: [{ start, end }] } becomes one range with dayOfWeek 1, and a
 * service without a schedule keeps its empty value instead of getting a list. Detached forms stay
 * in formAttachments, marked as such.
 */
function detailsOf(tables: Tables, service: Service) {
  const { id, businessId, weeklySchedule } = service;
  return {
    aftercare: '',
    sku: '',
    gender: 'EVERYONE',
    commissionEnabled: true,
    upsellMembershipIds: [],
    ...service,
    serviceGroupId: service.groupId,
    fees: tables.serviceFees.get(id) ?? {
      depositFee: null,
      cancellationFee: null,
      noShowFeePercentage: null,
    },
    pricingLevels: levelsOf(tables, id).map((level) => ({
      ...levelTermsOf(level),
      overrides: [
        ...Object.entries(level.locationOverrides).map(([locationId, override]) => ({
          ...override,
          locationId,
        })),
        ...Object.entries(level.employeeOverrides).map(([employeeId, override]) => ({
          ...override,
          employeeId,
        })),
      ],
    })),
    locationIds: locationIdsOf(tables, service),
    employeeIds: tables
      .employeesOf(businessId)
      .flatMap((member) => (member.serviceIds.includes(id) ? member.id : [])),
    resourceRequirements: requirementsOf(tables, service),
    formAttachments: tables.formDefinitions
      .where(
        (form) =>
          form.businessId === businessId && [...form.servicesIds, ...form.detachedServiceIds].includes(id),
      )
      .map((form) => ({ id: form.id, detached: form.detachedServiceIds.includes(id) })),
    timeRanges:
      weeklySchedule &&
      Object.entries(weeklySchedule).flatMap(([day, ranges]) =>
        ranges.map(({ start, end }) => ({ dayOfWeek: Number(day), startTime: start, endTime: end })),
      ),
    itemLocationTaxRates: Object.entries(service.taxRateIds).map(([locationId, taxRateId]) => ({
      locationId,
      taxRateId,
    })),
  };
}

function saveAddOnGroup(visit: Visit, sent: SentGroup) {
  const {
    tables,
    workspace: { id: businessId },
    own,
  } = visit;
  // The idempotency key is taken out here so that it doesn't end up in terms, which are stored
  // with the group.
  const { id: sentId, idempotencyKey: _, serviceAddOns, serviceIds, ...terms } = sent;
  const { minimumRequiredSelections: least, maximumAllowedSelections: most } = terms;
  const before = sentId ? undeleted(own(tables.addOnGroups, sentId)) : undefined;
  // The group's own row is left out of the comparison, or saving it under an unchanged name would
  // clash with itself.
  const name = readUniqueName(
    sent.name,
    tables.addOnGroupsOf(businessId).filter(({ id }) => id !== sentId),
  );
  // Looked up before anything is written, so an id that own refuses can't leave the group half
  // saved.
  const services = serviceIds.map((id) => own(tables.services, id));
  // A maximum of 0 or null means no limit: a minimum of 2 passes with a maximum of 0 but fails
  // with 1.
  demandThat(least >= 0 && (!most || most >= least), 'The maximum can’t be lower than the minimum.');
  demandThat(
    serviceAddOns.length &&
      serviceAddOns.every((one) => one.name.trim() && isAmount(one.price) && one.durationInSeconds >= 0),
    'Add at least one add-on, each with a name and a price.',
  );

  // The add-ons and services below refer to this id, so a new group needs it before its own row is
  // added.
  const groupId = before?.id ?? tables.addOnGroups.newId(businessId);
  const stored = tables.addOnsOf(groupId).map(({ id }) => id);
  // Marks all stored add-ons as deleted, then adds the sent ones again. With a1 and a2 stored,
  // sending a1 and one without an id brings a1 back under its id, leaves a2 deleted and gives the
  // third a new id. An id that isn't among this group's stored ones is replaced too, so a save
  // can't take over another group's add-on.
  for (const id of stored) tables.addOns.change(id, { isDeleted: true });
  for (const addOn of serviceAddOns)
    tables.addOns.add({
      ...addOn,
      businessId,
      groupId,
      id: stored.find((id) => id === addOn.id) ?? tables.addOns.newId(businessId),
    });
  // The Set keeps a repeated save from listing the group twice: [4, 7] with group 7 stays [4, 7].
  for (const { id, addOnGroupIds } of services)
    tables.services.change(id, { addOnGroupIds: [...new Set([...addOnGroupIds, groupId])] });
  // Later spreads win: the default, then the stored row, then the sent terms, then the values
  // worked out here.
  const group = {
    description: '',
    ...before,
    ...terms,
    commissionEnabled: earnsCommission(visit, terms.commissionEnabled, before?.commissionEnabled ?? false),
    name,
    id: groupId,
    businessId,
  };
  return before ? tables.addOnGroups.change(groupId, group) : tables.addOnGroups.add(group);
}

/** Members that a record may lack. */
const orNull = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, (row: Record<string, unknown>) => row[name] ?? null]));

export default {
  Catalog_CatalogItem: orNull('bookingSortingId'),
  Catalog_ServiceGroup: orNull('archivedAt'),
  Catalog_Package: orNull('gender', 'resourceAllocation'),
  Catalog_ServiceDetails: orNull('upselling'),
  Catalog_VariantOverride: orNull('employeeId', 'locationId', 'price', 'priceType', 'durationInSeconds'),
  Catalog_LocationTaxRate: orNull('taxRateId'),
  Catalog_ServiceAddOnGroup: orNull(
    'promptToClient',
    'onlineBookingEnabled',
    'internalUseOnly',
    'commissionEnabled',
  ),
  Catalog_ServiceAddOn: orNull('cost', 'sku', 'itemLocationTaxRates'),
  CommissionOverride: orNull('rate'),
  Query: {
    Partners_serviceDetails: (_, { id }: { id: string }, { tables, own, demand }) => {
      demand('SERVICES');
      return detailsOf(tables, undeleted(own(tables.services, id)));
    },
    Partners_package: (_, { id }: { id: string }, { tables, own }) => {
      const bundle = undeleted(own(tables.bundles, id));
      return { ...bundle, currentVersion: versionOf(bundle) };
    },
    Partners_upsellableMemberships: (_, _args, { tables, workspace }) =>
      tables.membershipTemplates.where(
        ({ businessId, deletedAt }) => businessId === workspace.id && !deletedAt,
      ),
    getServiceCommissionSettingsV2: (
      _,
      { input: { serviceId } }: { input: { serviceId?: string } },
      visit,
    ) => {
      const { tables, workspace, own, demand } = visit;
      demand('VIEW_COMPENSATION_SETTINGS');
      // Without a service there are no levels to match, and campaignFor gets an empty list.
      const levelIds = serviceId
        ? levelsOf(tables, own(tables.services, serviceId).id).map(({ id }) => id)
        : [];
      return {
        employeeCommissionSettings: tables.employeesOf(workspace.id).map(({ id: employeeId }) => ({
          employeeId,
          campaigns: campaignsOf(tables, employeeId)
            .filter(({ isDeleted }) => !isDeleted)
            .map((campaign) => campaignFor(campaign, levelIds, todayAt(visit))),
        })),
      };
    },
  },
  Mutation: {
    Partners_saveService: change(saveService),
    Partners_savePackage: change(saveBundle),
    Partners_saveServiceAddOnGroup: change(saveAddOnGroup),
    Partners_deleteServiceAddOnGroup: change(({ tables, workspace, own }, input: { id: string }) => {
      // Services drop their reference first; the group's row stays in the table, marked as
      // deleted.
      const group = own(tables.addOnGroups, input.id);
      for (const { id, addOnGroupIds } of tables.servicesOf(workspace.id))
        if (addOnGroupIds.includes(group.id))
          tables.services.change(id, { addOnGroupIds: addOnGroupIds.filter((one) => one !== group.id) });
      return tables.addOnGroups.change(group.id, { isDeleted: true });
    }),
  },
} satisfies Resolvers;
