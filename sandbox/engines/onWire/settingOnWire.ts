/*
 * Gives the loyalty program the field names of the wire, once as seen by a single part and once
 * for the whole workspace. Both views spread the stored program first and add to it, so its own
 * fields stay readable under their old names. The workspace view also unfolds what is counted into
 * flags and id lists.
 */
import type { LoyaltySettings } from '#sandbox/model/loyalty.ts';
import type { LoyaltySelection } from '#src/clients/wire.ts';

/**
 * Each name must be a key of the program, because `settingOnWire` reads the part's status with
 * `program[part]`.
 */
export type ProgramPart = 'status' | 'pointsStatus' | 'tiersStatus' | 'referralsStatus';

/** The program as one of its parts shows it: the `status` is that part's. */
export const settingOnWire = (program: LoyaltySettings, part: ProgramPart) => ({
  ...program,
  status: program[part],
  expiryPointsPeriod: program.pointsExpiry,
  validityPeriod: program.tierValidity,
  startDate: program.tiersSince,
  icon: program.tierIcon,
  calculationType: 'BASED_ON_POINTS',
  referrerRewardsGrantingLimit: program.referrerLimit,
});

/**
 * The meaning of `ids` depends on `all`: the exceptions when it is true, the choice when it is
 * false. With `all` true and ids ['7'], nothing is selected and '7' is excluded; with `all` false,
 * '7' is selected and nothing is excluded.
 */
const selectedIds = ({ all, ids }: LoyaltySelection) => (all ? [] : ids);
const excludedIds = ({ all, ids }: LoyaltySelection) => (all ? ids : []);

export function workspaceSettingOnWire(program: LoyaltySettings) {
  const { counted } = program;
  const { services, packages, products, memberships } = counted;
  return {
    ...program,
    allServicePricingLevelsSelected: services.all,
    selectedServicePricingLevelsIds: selectedIds(services),
    excludedServicePricingLevelsIds: excludedIds(services),
    allPackagesSelected: packages.all,
    selectedPackagesIds: selectedIds(packages),
    excludedPackagesIds: excludedIds(packages),
    allProductsSelected: products.all,
    selectedProductsIds: selectedIds(products),
    excludedProductsIds: excludedIds(products),
    allMembershipsSelected: memberships.all,
    selectedMembershipsIds: selectedIds(memberships),
    excludedMembershipsIds: excludedIds(memberships),
    giftCardsEnabled: counted.giftCards,
    serviceChargeIncluded: counted.serviceCharges,
    serviceAddOnIncluded: counted.addOns,
    taxesIncluded: counted.taxes,
  };
}
