// Templates for what a business sells ahead. What clients have bought is stored separately.
import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

interface Template {
  id: string;
  businessId: string;
  name: string;
  description: string;
  sortingId: number;
  availableOnline: boolean;
  /** Deleted templates are kept, because sold ones refer to them. */
  deletedAt: string | null;
}

/** On the wire a "paid plan". */
export interface MembershipTemplate extends Template {
  color: string;
  type: 'recurring' | 'one-time';
  price: string;
  /** "months_1": how long it lasts, or how often it renews. */
  expirationPeriod: string;
  /** Null is no limit. */
  sessions: number | null;
  /** Null for every service. */
  pricingLevelIds: string[] | null;
  taxRateId: string | null;
  termsAndConditions: string;
}

export interface VoucherTemplate extends Template {
  color: string;
  value: string;
  retailPrice: string;
  expirationPeriod: string;
  /** "spl12" and "p3"; null for the whole menu. */
  offerItemIds: string[] | null;
  bookNowButtonEnabled: boolean;
  notesEnabled: boolean;
  notes: string;
}

/** A number of free services or products. */
export interface Benefit {
  id: string;
  type: 'SERVICES' | 'PRODUCTS';
  /** Null is no limit. */
  quantity: number | null;
  /** With it, `ids` are the exceptions. */
  allSelected: boolean;
  /** Offer items ("spl12", "p3") or products. */
  ids: string[];
}

export interface PackageCategory {
  id: string;
  businessId: string;
  name: string;
  sortingId: number;
  /** Contains the packages without a category, and can't be deleted. */
  isDefault: boolean;
}

export interface PackageTemplate extends Template {
  /** Null for the default category. */
  categoryId: string | null;
  /** Set if it is archived, and no longer sold. */
  archivedAt: string | null;
  theme: string;
  price: string;
  expirationUnit: 'days' | 'weeks' | 'months' | 'years';
  expirationValue: number;
  taxRateId: string | null;
  termsAndConditions: string;
  allowGiftPurchase: boolean;
  commissionEnabled: boolean;
  /** Empty for every location. */
  locationIds: string[];
  benefits: Benefit[];
  /** Made for one sale; it isn't in any list. */
  isCustom: boolean;
  originalTemplateId: string | null;
}

/** Every save adds a version; the last one counts. */
export interface GiftCardSetting {
  id: string;
  businessId: string;
  validFrom: string;
  saleChannel: 'in_store' | 'all' | 'online';
  isActive: boolean;
  values: string[];
  /** "years_1", or "never". */
  validityPeriod: string;
}

const listed = {
  group: (template: Template) => (template.deletedAt ? '' : template.businessId),
  words: ({ name }: Template) => name,
  orders: { sortingId: ({ sortingId }: Template) => sortingId, name: ({ name }: Template) => name },
};

export function createTables() {
  const membershipTemplates = new Table<MembershipTemplate>('membershipTemplates');
  const voucherTemplates = new Table<VoucherTemplate>('voucherTemplates');
  const packageTemplates = new Table<PackageTemplate>('packageTemplates');
  const packageCategories = new Table<PackageCategory>('packageCategories');
  const giftCardSettings = new Table<GiftCardSetting>('giftCardSettings');
  return {
    membershipTemplates,
    membershipTemplateList: membershipTemplates.list({
      ...listed,
      orders: { ...listed.orders, price: ({ price }) => Number(price) },
    }),
    voucherTemplates,
    voucherTemplatesOf: voucherTemplates.by(ofBusiness),
    voucherTemplateList: voucherTemplates.list(listed),
    packageTemplates,
    packageTemplateList: packageTemplates.list(listed),
    packageCategories,
    packageCategoriesOf: packageCategories.by(ofBusiness),
    giftCardSettings,
    giftCardSettingsOf: giftCardSettings.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
