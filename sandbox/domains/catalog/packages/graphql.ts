/*
 * Lists, shows, creates and updates package templates over GraphQL. Clients use other names than
 * the stored rows do: `allowOnlinePurchase` and `rewards` are kept as `availableOnline` and
 * `benefits`, and the type resolvers translate them back. Both mutations send their input through
 * readTemplate, which checks it, looks up the category and tax rate it names and returns the
 * fields to store. Creation then adds the id, the owner, the place in the list and the state.
 */
import { earnsCommission } from '#sandbox/domains/catalog/earnsCommission.ts';
import { demandValid, isAmount } from '#sandbox/http/sentFields.ts';
import { connectionByPlace, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Benefit, PackageTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import {
  PACKAGE_EXPIRATION_UNIT,
  PACKAGE_EXPIRATION_VALUE_MAX,
  PACKAGE_EXPIRATION_VALUE_MIN,
  PACKAGE_THEMES,
} from '#src/catalog/wire.ts';
import { categoryIdOf, findCategory, findTemplate } from './packageList.ts';

/**
 * The omitted fields are either set by the server, sent under another name, or, like `isCustom`
 * and `originalTemplateId`, sent beside the template when it is created, so an update has no place
 * for them.
 */
type Sent = Omit<
  PackageTemplate,
  | 'id'
  | 'businessId'
  | 'sortingId'
  | 'deletedAt'
  | 'archivedAt'
  | 'availableOnline'
  | 'benefits'
  | 'isCustom'
  | 'originalTemplateId'
> & { allowOnlinePurchase: boolean; rewards: Omit<Benefit, 'id'>[] };

interface Creation {
  isCustom: boolean;
  originalTemplateId?: string | null;
  template: Sent;
}

interface Filters {
  searchTerm?: string | null;
  templateIds?: string[] | null;
  state?: string | null;
  categoryId?: string | null;
  availableOnline?: boolean | null;
  commissionEnabled?: boolean | null;
  priceMin?: string | null;
  priceMax?: string | null;
}

const stateOf = ({ archivedAt }: PackageTemplate) => (archivedAt ? 'ARCHIVED' : 'ACTIVE');
/**
 * With nothing wanted the value is compared with itself and passes. Only null and undefined count
 * as nothing, so a wanted `false` does filter: it rejects a value of `true`.
 */
const fits = <Value>(wanted: Value | null | undefined, value: Value) => (wanted ?? value) === value;

/**
 * Custom packages never pass, whatever the filters. A missing `templateIds` lets every template
 * through, but an empty list lets none. Prices are compared as numbers, since as strings "90"
 * would come after "100", and both bounds are inclusive. The search term isn't handled here; the
 * list query takes it directly.
 */
const passes = (tables: Tables, template: PackageTemplate, filters: Filters) =>
  !template.isCustom &&
  (filters.templateIds?.includes(template.id) ?? true) &&
  fits(filters.state, stateOf(template)) &&
  fits(filters.categoryId, categoryIdOf(tables, template)) &&
  fits(filters.availableOnline, template.availableOnline) &&
  fits(filters.commissionEnabled, template.commissionEnabled) &&
  Number(template.price) >= Number(filters.priceMin ?? 0) &&
  Number(template.price) <= Number(filters.priceMax ?? Infinity);

/**
 * A missing quantity is treated as 1 and passes, while 0 or less fails. Unless a reward covers
 * everything, it has to name at least one id.
 */
const isSound = ({ quantity, allSelected, ids }: Omit<Benefit, 'id'>) =>
  (quantity ?? 1) > 0 && (allSelected || ids.length);

/**
 * `id` is needed here because the benefit ids are built from it. `before` is the template being
 * updated or, on creation, the original it was made from; only its commission flag is used, as the
 * earlier value, and without one that is false.
 */
function readTemplate(
  visit: Visit,
  id: string,
  { rewards, allowOnlinePurchase, ...sent }: Sent,
  before?: PackageTemplate,
) {
  const { tables, own } = visit;
  // `every` is true for an empty list, so the length is checked as well: a package needs at least
  // one reward.
  demandValid({
    name: sent.name.trim(),
    price: isAmount(sent.price),
    theme: Object.values<string>(PACKAGE_THEMES).includes(sent.theme),
    expirationUnit: Object.values(PACKAGE_EXPIRATION_UNIT).includes(sent.expirationUnit),
    expirationValue:
      sent.expirationValue >= PACKAGE_EXPIRATION_VALUE_MIN &&
      sent.expirationValue <= PACKAGE_EXPIRATION_VALUE_MAX,
    rewards: rewards.length && rewards.every(isSound),
  });
  // Benefit ids follow position: two rewards of template 40 become 40-1 and 40-2. They are
  // numbered anew on each save, so removing the first reward turns 40-2 into 40-1. A missing
  // category is stored as null, which categoryIdOf later reads as the default one.
  return {
    ...sent,
    commissionEnabled: earnsCommission(visit, sent.commissionEnabled, before?.commissionEnabled ?? false),
    availableOnline: allowOnlinePurchase,
    categoryId: sent.categoryId ? findCategory(visit, sent.categoryId).id : null,
    taxRateId: sent.taxRateId ? own(tables.taxRates, sent.taxRateId).id : null,
    benefits: rewards.map((reward, index) => ({
      ...reward,
      quantity: reward.quantity ?? null,
      id: `${id}-${index + 1}`,
    })),
  };
}

export default {
  Query: {
    Packages_packageTemplate: (_, { templateId }: { templateId: string }, visit) =>
      findTemplate(visit, templateId),

    Packages_packageTemplates: (_, args: Paging & { filters?: Filters | null }, { tables, workspace }) => {
      const filters = args.filters ?? {};
      const where = (template: PackageTemplate) => passes(tables, template, filters);
      const { rows } = tables.packageTemplateList(workspace.id, { search: filters.searchTerm, where });
      return connectionByPlace(rows, args);
    },
  },
  Packages_PackageTemplate: {
    templateId: ({ id }: PackageTemplate) => id,
    state: stateOf,
    // Gives the category in effect, so clients get the default category's id where the row holds
    // null.
    categoryId: (template: PackageTemplate, _args, { tables }) => categoryIdOf(tables, template),
    allowOnlinePurchase: ({ availableOnline }: PackageTemplate) => availableOnline,
    rewards: ({ benefits }: PackageTemplate) => benefits,
  },
  Mutation: {
    Packages_createPackageTemplate: (
      _,
      { input: { isCustom, originalTemplateId, template } }: { input: Creation },
      visit,
    ) => {
      const { tables, workspace, demand, own } = visit;
      if (isCustom) demand('CAN_MANAGE_PACKAGES', 'CAN_EDIT_CHECKOUT_PRICES');
      else demand('CAN_MANAGE_PACKAGES');
      // The id has to be taken before readTemplate runs, as the benefit ids contain it.
      const id = tables.packageTemplates.newId(workspace.id);
      const original = originalTemplateId ? own(tables.packageTemplates, originalTemplateId) : undefined;
      // The fields read from the input are spread first, so the ones set below win if both have
      // the same name.
      return tables.packageTemplates.add({
        ...readTemplate(visit, id, template, original),
        id,
        businessId: workspace.id,
        sortingId: tables.packageTemplates.size,
        deletedAt: null,
        archivedAt: null,
        isCustom,
        originalTemplateId: original?.id ?? null,
      });
    },

    Packages_updatePackageTemplate: (
      _,
      { input }: { input: { templateId: string; template: Sent } },
      visit,
    ) => {
      visit.demand('CAN_MANAGE_PACKAGES');
      // Besides refusing deleted packages and those of other workspaces, this supplies the earlier
      // commission flag for readTemplate.
      const before = findTemplate(visit, input.templateId);
      const { id } = before;
      const template = visit.tables.packageTemplates.change(
        id,
        readTemplate(visit, id, input.template, before),
      );
      return template;
    },
  },
} satisfies Resolvers;
