/*
 * Fills the templates for what clients pay for in advance: memberships, vouchers and packages,
 * along with the gift card settings. The lists at the top hold the varying values, and `fill`
 * turns them into rows, starting from the `common` fields. Services are given by name and resolved
 * to pricing levels through `levelId`, so the menu has to be there first. Package categories are
 * added before the packages, which need their ids.
 */
import type { MembershipTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

type Plan = [name: string, price: number, period: string, sessions: number | null, services?: string[]];

/**
 * A plan without a list of services, like the last one, ends up with `pricingLevelIds` null, and
 * null `sessions` are stored as they are.
 */
const PLANS: Plan[] = [
  ['Blow-dry club', 120, 'months_1', 4, ['Blow-dry']],
  ['Barber monthly', 55, 'months_1', 2, ['Skin fade', 'Classic cut']],
  ['Six facials', 280, 'months_6', 6, ['Express facial']],
  ['Gold year', 1900, 'years_1', null],
];
/** The last is archived. */
const PACKAGES = [
  ['Five cuts', 0, 'blue_rich', 260, 5, 'Cut and finish'],
  ['Ten blow-dries', 0, 'purple_veil', 290, 10, 'Blow-dry'],
  ['Glow course', 1, 'orange_rich', 240, 3, 'Signature facial'],
  ['Summer skin', 1, 'yellow_sunrise', 150, 4, 'Express facial'],
] as const;
const COLORS = ['purple', 'dark', 'green', 'orange', 'blue'];

export default {
  tables: [
    'membershipTemplates',
    'voucherTemplates',
    'packageTemplates',
    'packageCategories',
    'giftCardSettings',
  ],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business: { id: businessId }, counts, day }) {
    // Takes the first pricing level of the named service and throws if the service or its level is
    // missing, so renaming a service on the menu means changing the lists here, too.
    const levelId = (name: string) =>
      tables.pricingLevelsOf(tables.servicesOf(businessId).find((service) => service.name === name)!.id)[0]!
        .id;
    // Spread first in each row so that a template can still override a field, as packages do with
    // `availableOnline`.
    const common = { businessId, description: '', availableOnline: true, deletedAt: null };

    // A higher count goes through the plans again with a number in the name: with six memberships,
    // index 4 is the first plan again, as 'Blow-dry club no. 5'. Only plans with the period
    // 'months_1' are recurring.
    for (let index = 0; index < (counts.memberships ?? PLANS.length); index++) {
      const [name, price, expirationPeriod, sessions, services] = PLANS[index % PLANS.length]!;
      const type: MembershipTemplate['type'] = expirationPeriod === 'months_1' ? 'recurring' : 'one-time';
      tables.membershipTemplates.add({
        ...common,
        id: tables.membershipTemplates.newId(businessId),
        name: index < PLANS.length ? name : `${name} no. ${index + 1}`,
        sortingId: index,
        color: COLORS[index % COLORS.length]!,
        type,
        price: price.toFixed(2),
        expirationPeriod,
        sessions,
        pricingLevelIds: services?.map(levelId) ?? null,
        taxRateId: null,
        termsAndConditions: '',
      });
    }

    const vouchers = [
      ['Fifty pounds', 50, 50, null],
      ['A morning of skin care', 120, 100, ['Express facial', 'Signature facial', 'Blow-dry']],
    ] as const;
    // Doubling the index picks colours 0 and 2. A third voucher would still get colour 4, but a
    // fourth would ask for 6, past the end of the five.
    for (const [sortingId, [name, value, retailPrice, services]] of vouchers.entries()) {
      tables.voucherTemplates.add({
        ...common,
        id: tables.voucherTemplates.newId(businessId),
        name,
        sortingId,
        color: COLORS[sortingId * 2]!,
        value: value.toFixed(2),
        retailPrice: retailPrice.toFixed(2),
        expirationPeriod: 'months_6',
        offerItemIds: services?.map((service) => `spl${levelId(service)}`) ?? null,
        bookNowButtonEnabled: true,
        notesEnabled: false,
        notes: '',
      });
    }

    // `PACKAGES` refers to these by position, 0 for hair and 1 for skin, so reordering the names
    // would move packages to other categories.
    const categoryIds = ['Hair', 'Skin', 'General'].map(
      (name, sortingId) =>
        tables.packageCategories.add({
          id: tables.packageCategories.newId(businessId),
          businessId,
          name,
          sortingId,
          isDefault: name === 'General',
        }).id,
    );
    // The archived package is recognised by being last, so a new one belongs before it. Packages
    // are available online only in category 0.
    for (const [sortingId, [name, category, theme, price, quantity, service]] of PACKAGES.entries()) {
      // Kept in a variable because the id of the benefit is built from it.
      const id = tables.packageTemplates.newId(businessId);
      const isArchived = sortingId === PACKAGES.length - 1;
      tables.packageTemplates.add({
        ...common,
        id,
        name,
        sortingId,
        categoryId: categoryIds[category]!,
        archivedAt: isArchived ? `${day(-120)}T09:00:00Z` : null,
        availableOnline: category === 0,
        theme,
        price: price.toFixed(2),
        expirationUnit: 'years',
        expirationValue: 1,
        taxRateId: null,
        termsAndConditions: '',
        allowGiftPurchase: true,
        commissionEnabled: false,
        locationIds: [],
        benefits: [
          { id: `${id}-1`, type: 'SERVICES', quantity, allSelected: false, ids: [`spl${levelId(service)}`] },
        ],
        isCustom: false,
        originalTemplateId: null,
      });
    }

    tables.giftCardSettings.add({
      id: tables.giftCardSettings.newId(businessId),
      businessId,
      validFrom: `${day(-200)}T09:00:00Z`,
      saleChannel: 'all',
      isActive: true,
      values: ['25.00', '50.00', '100.00'],
      validityPeriod: 'years_1',
    });
  },
} satisfies Filling;
