import { connection, type Paging } from '#sandbox/domains/catalog/connection.ts';
import { demandValid, isAmount } from '#sandbox/domains/catalog/sentFields.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Benefit, PackageTemplate } from '#sandbox/model/prepaidTemplates.ts';
import {
  PACKAGE_EXPIRATION_UNIT,
  PACKAGE_EXPIRATION_VALUE_MAX,
  PACKAGE_EXPIRATION_VALUE_MIN,
  PACKAGE_THEMES,
} from '#src/catalog/wire.ts';

type Sent = Omit<
  PackageTemplate,
  | 'id'
  | 'businessId'
  | 'sortingId'
  | 'deletedAt'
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

const isSound = ({ quantity, allSelected, ids }: Omit<Benefit, 'id'>) =>
  (quantity ?? 1) > 0 && (allSelected || ids.length);

function readTemplate({ tables, own }: Visit, id: string, { rewards, allowOnlinePurchase, ...sent }: Sent) {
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
  return {
    ...sent,
    availableOnline: allowOnlinePurchase,
    categoryId: sent.categoryId ? own(tables.serviceGroups, sent.categoryId).id : null,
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
    Packages_packageTemplate: (_, { templateId }: { templateId: string }, { tables, own }) =>
      own(tables.packageTemplates, templateId),

    Packages_packageTemplates: (
      _,
      args: Paging & { filters?: { searchTerm?: string; templateIds?: string[] } },
      { tables, workspace },
    ) => {
      const { searchTerm: search, templateIds } = args.filters ?? {};
      const where = ({ id, isCustom }: PackageTemplate) => !isCustom && (templateIds?.includes(id) ?? true);
      return connection(tables.packageTemplateList(workspace.id, { search, where }).rows, args);
    },
  },
  Packages_PackageTemplate: {
    templateId: ({ id }: PackageTemplate) => id,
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
      const id = tables.packageTemplates.newId(workspace.id);
      return tables.packageTemplates.add({
        ...readTemplate(visit, id, template),
        id,
        businessId: workspace.id,
        sortingId: tables.packageTemplates.size,
        deletedAt: null,
        isCustom,
        originalTemplateId: originalTemplateId ? own(tables.packageTemplates, originalTemplateId).id : null,
      });
    },

    Packages_updatePackageTemplate: (
      _,
      { input }: { input: { templateId: string; template: Sent } },
      visit,
    ) => {
      visit.demand('CAN_MANAGE_PACKAGES');
      const { id } = visit.own(visit.tables.packageTemplates, input.templateId);
      return visit.tables.packageTemplates.change(id, readTemplate(visit, id, input.template));
    },
  },
} satisfies Resolvers;
