/*
 * Reads and changes what a business asks of its clients to protect appointments: deposits, card
 * confirmation, and fees for canceling late or not coming. Changes to the policy are laid over the
 * current one by `changePolicy`, and those to the strategy or the deposit terms also leave a copy
 * in the history. Services can have fees of their own, stored in a separate row where null means
 * that the policy's fee applies. Input is checked before anything is stored, so a refusal leaves
 * the old values in place. Switching protection off also withdraws the requests that clients
 * haven't answered.
 */
import { changed } from '#sandbox/http/changed.ts';
import {
  isPositive,
  readAmount,
  readPercentage,
  readPortion,
  smallerOf,
} from '#sandbox/engines/prices/amounts.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { readAutoCancellation, standingOf, withdrawRequest } from '#sandbox/engines/protection/protect.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Service } from '#sandbox/model/catalog.ts';
import type { Fees, PolicyChange, ProtectionSetting } from '#sandbox/model/protection.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DEPOSIT_TERMS_MAX_LENGTH, type FeeValue, isFinalBookingStatus } from '#src/appointments/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';

/**
 * The named fields must be sent, all others of the setting may be.
 */
type Sent<Key extends keyof ProtectionSetting> = {
  input: Pick<ProtectionSetting, Key> & Partial<ProtectionSetting>;
};
/**
 * Says for each fee whether the service follows the policy or has its own. A variant that is
 * absent or null leaves that fee as it is.
 */
type Variants = Partial<
  Record<`${'deposit' | 'cancellation' | 'noShow'}FeeVariant`, 'DEFAULT' | 'CUSTOM' | null>
>;

/**
 * Thirty days in minutes, 43200.
 */
const LONGEST_WINDOW = 30 * 1440;

/**
 * No fee sent means null. Otherwise the value is read with the number of decimal places of the
 * business's currency.
 */
function readFee({ workspace }: Visit, sent: FeeValue | null | undefined): FeeValue | null {
  return sent ? { type: sent.type, value: readPortion(sent, placesOf(workspace.currencyCode)).value } : null;
}

/**
 * A field that is present in `changes` replaces the current one, even with null; a field that is
 * absent stays. Callers must therefore leave out what they don't mean to touch.
 */
function changePolicy(visit: Visit, changes: Partial<ProtectionSetting>): ProtectionSetting {
  const { tables, workspace, demand } = visit;
  demand('PAYMENTS');
  const setting = { ...policyOf(tables, workspace.id), ...changes };
  // Looks only at what is being changed, not at the stored policy. New deposit terms or switching
  // protection off thus go through even when card payments aren't enabled.
  const asksForMoney =
    changes.isPrepaymentsEnabled || (changes.strategy ?? 'NO_PROTECTION') !== 'NO_PROTECTION';
  if (asksForMoney && workspace.quorvelPayStatus !== 'enabled')
    throw new Refusal(422, 'This business doesn’t take card payments.', { code: 'PAYMENTS_DISABLED' });
  changed(visit, 'protectionSettings', setting.id);
  // A business may not have a row yet, although `policyOf` already gives it a policy. The first
  // change adds the row, later ones update it.
  if (tables.protectionSettings.get(setting.id)) return tables.protectionSettings.change(setting.id, setting);
  return tables.protectionSettings.add(setting);
}

/** Clients who haven’t answered yet needn’t do so any more. Their link says so. */
function withdrawOpenRequests(tables: Tables, businessId: string) {
  // A protection has the same id as its appointment. Those whose appointment is gone or has
  // reached a final status are skipped, and of the rest only pending requests are withdrawn.
  for (const protection of tables.appliedProtections.all()) {
    const { status } = tables.appointments.get(protection.id) ?? {};
    if (protection.businessId !== businessId || !status || isFinalBookingStatus(status)) continue;
    if (standingOf(tables, protection).status === 'PENDING') withdrawRequest(tables, protection);
  }
}

/**
 * The history gets a copy, so it holds the policy as it was at that moment. The setting itself is
 * returned, so that a mutation can answer with it directly. Its id is also the id of the business.
 */
function record({ tables, world, employee }: Visit, setting: ProtectionSetting) {
  const { id: businessId } = setting;
  const id = tables.policyChanges.newId(businessId);
  const createdAt = world.clock.now().toString();
  tables.policyChanges.add({ id, businessId, createdAt, employeeId: employee.id, setting: { ...setting } });
  return setting;
}

function serviceSetting(tables: Tables, { id, name, groupId }: Service) {
  // A service without a row counts as one whose fees are all null, which makes each variant
  // DEFAULT.
  const {
    depositFee = null,
    cancellationFee = null,
    noShowFeePercentage = null,
  } = tables.serviceFees.get(id) ?? {};
  // Only null means the default. A custom fee of zero is still custom, so a service can be exempt
  // from the policy's fee.
  const variant = (fee: unknown) => (fee === null ? 'DEFAULT' : 'CUSTOM');
  const levels = tables.pricingLevelsOf(id);
  // The lowest price stands for the service. Levels at 40 and 55 give 40 and STARTS_AT; two levels
  // at 40 give 40 and the price type of the first. Without levels it is 0 and FIXED.
  const prices = levels.map(({ price }) => price);
  return {
    serviceId: id,
    name,
    depositFee,
    cancellationFee,
    noShowFeePercentage,
    serviceGroup: tables.serviceGroups.need(groupId),
    price: prices.reduce(smallerOf, prices[0] ?? '0'),
    priceType: new Set(prices).size > 1 ? 'STARTS_AT' : (levels[0]?.priceType ?? 'FIXED'),
    depositFeeVariant: variant(depositFee),
    cancellationFeeVariant: variant(cancellationFee),
    noShowFeeVariant: variant(noShowFeePercentage),
  };
}

export default {
  Query: {
    AppointmentProtection_appointmentProtectionSetting: (_, _args, { tables, workspace }) =>
      policyOf(tables, workspace.id),
    AppointmentProtection_appointmentPrepaymentSetting: (_, _args, { tables, workspace }) =>
      policyOf(tables, workspace.id),

    AppointmentProtection_appointmentProtectionSettingHistory: (_, { since }: { since: string }, visit) => {
      visit.demand('PAYMENTS');
      const changes = visit.tables.policyChangesOf(visit.workspace.id);
      // The moment `since` itself is included. Both moments are compared as text, so `since` has
      // to be written in the same form as `createdAt`. The order of the table is reversed in a new
      // array.
      return { records: changes.filter(({ createdAt }) => createdAt >= since).toReversed() };
    },

    AppointmentProtection_serviceSettings: (_, _args, { tables, workspace, demand }) => {
      demand('PAYMENTS');
      // Services are sorted by the place of their group first, then by their own place within it.
      const placeOf = ({ groupId }: Service) => tables.serviceGroups.need(groupId).sortingId;
      return tables
        .servicesOf(workspace.id)
        .filter(({ archived }) => !archived)
        .toSorted((a, b) => placeOf(a) - placeOf(b) || a.sortingId - b.sortingId)
        .map((service) => serviceSetting(tables, service));
    },
  },

  Mutation: {
    AppointmentProtection_setAppointmentProtectionSetting: (
      _,
      { input }: Sent<'strategy' | 'lateCancellationAndRescheduleWindowInMinutes'>,
      visit,
    ) => {
      visit.demand('PAYMENTS');
      const {
        strategy,
        lateCancellationAndRescheduleWindowInMinutes: window,
        minimumAppointmentValue: least,
      } = input;
      const depositFee = readFee(visit, input.depositFee);
      // Accepts -1 as the one value below zero, and at most 43200 minutes.
      if (window < -1 || window > LONGEST_WINDOW)
        throw new Refusal(422, 'This cancellation window isn’t valid.');
      // A deposit strategy without a deposit counts as zero and is refused, like one with a fee of
      // zero.
      if (strategy === 'DEPOSIT' && !isPositive(depositFee?.value ?? 0))
        throw new Refusal(422, 'Enter an amount for the deposit.');
      const cancellationFee = readFee(visit, input.cancellationFee);
      const noShowFeePercentage = input.noShowFeePercentage
        ? readPercentage(input.noShowFeePercentage)
        : null;
      // A deposit doesn't count here: only a fee for canceling or for not coming gives a reason to
      // ask for a card.
      const charges = (fees: Pick<Fees, 'cancellationFee' | 'noShowFeePercentage'>) =>
        isPositive(fees.cancellationFee?.value ?? 0) || isPositive(fees.noShowFeePercentage ?? 0);
      // One such fee is enough, either in the policy sent now or in the fees of a single service.
      // With both policy fees empty, a service that charges 50 percent for a no-show still lets
      // this pass.
      if (
        strategy === 'CARD_CONFIRMATION' &&
        ![{ cancellationFee, noShowFeePercentage }, ...visit.tables.serviceFeesOf(visit.workspace.id)].some(
          charges,
        )
      )
        throw new Refusal(422, 'If you ask for a card, set a fee as well.', { code: 'FEE_REQUIRED' });
      // Replaces the whole strategy: an optional field that wasn't sent is reset to null or false.
      // Deposit terms and the prepayment switch aren't named here and so stay as they are.
      const setting = changePolicy(visit, {
        strategy,
        lateCancellationAndRescheduleWindowInMinutes: window,
        depositFee,
        cancellationFee,
        noShowFeePercentage,
        autoCancellation: readAutoCancellation(input.autoCancellation),
        minimumAppointmentValue: least ? readAmount(least, placesOf(visit.workspace.currencyCode)) : null,
        newClientsOnly: Boolean(input.newClientsOnly),
      });
      // Comes after the policy is stored, so a refused change withdraws nothing.
      if (strategy === 'NO_PROTECTION') withdrawOpenRequests(visit.tables, setting.id);
      return record(visit, setting);
    },

    AppointmentProtection_setDepositTerms: (_, { input }: Sent<'depositTermsAndConditions'>, visit) => {
      // Spaces at both ends are cut before the length is measured. Empty terms are accepted.
      const terms = input.depositTermsAndConditions.trim();
      if (terms.length > DEPOSIT_TERMS_MAX_LENGTH) throw new Refusal(422, 'These terms are too long.');
      return record(visit, changePolicy(visit, { depositTermsAndConditions: terms }));
    },

    // Goes through the same checks on rights and card payments, but leaves no entry in the
    // history.
    AppointmentProtection_setAppointmentPrepaymentSetting: (
      _,
      { input }: Sent<'isPrepaymentsEnabled'>,
      visit,
    ) => changePolicy(visit, { isPrepaymentsEnabled: input.isPrepaymentsEnabled }),

    AppointmentProtection_setAppointmentProtectionServiceSetting: (
      _,
      { input }: { input: Partial<Fees> & Variants & { serviceId: string } },
      visit,
    ) => {
      const { tables, own, demand } = visit;
      demand('PAYMENTS');
      const service = own(tables.services, input.serviceId);
      const { id, businessId } = service;
      const {
        depositFeeVariant: deposit,
        cancellationFeeVariant: cancellation,
        noShowFeeVariant: noShow,
      } = input;
      // Holds only the fees whose variant was sent. CUSTOM for the deposit and DEFAULT for
      // canceling, with nothing about no-shows, sets the first, clears the second to null and
      // leaves the third alone.
      const changes = {
        ...(deposit && { depositFee: deposit === 'CUSTOM' ? readFee(visit, input.depositFee) : null }),
        ...(cancellation && {
          cancellationFee: cancellation === 'CUSTOM' ? readFee(visit, input.cancellationFee) : null,
        }),
        ...(noShow && {
          noShowFeePercentage: noShow === 'CUSTOM' ? readPercentage(input.noShowFeePercentage) : null,
        }),
      };
      // The row must exist before it can be changed, so a service's first change starts from one
      // without fees of its own.
      if (!tables.serviceFees.get(id))
        tables.serviceFees.add({
          id,
          businessId,
          depositFee: null,
          cancellationFee: null,
          noShowFeePercentage: null,
        });
      tables.serviceFees.change(id, changes);
      changed(visit, 'serviceFees', id);
      return serviceSetting(tables, service);
    },
  },

  AppointmentProtection_AppointmentProtectionSetting: {
    strategySetting: (setting: ProtectionSetting, _args, { tables }) => {
      if (setting.strategy === 'NO_PROTECTION') return null;
      const isDeposit = setting.strategy === 'DEPOSIT';
      // An earlier version from the history only shows the policy itself.
      const isPresent = setting === tables.protectionSettings.get(setting.id);
      // Fees of archived services, or of services no longer in the table, aren't counted.
      const own = isPresent
        ? tables.serviceFeesOf(setting.id).filter(({ id }) => tables.services.get(id)?.archived === false)
        : [];
      // The type name tells GraphQL which kind of strategy this is. The count of custom fees
      // follows it: deposits for one, cancellation fees for the other. For an entry from the
      // history both counts are 0.
      return {
        ...setting,
        __typename: `AppointmentProtection_${isDeposit ? 'Deposit' : 'CardConfirmation'}StrategySetting`,
        customFeeServicesCount: own.filter((fees) => (isDeposit ? fees.depositFee : fees.cancellationFee))
          .length,
        customNoShowServicesCount: own.filter((fees) => fees.noShowFeePercentage !== null).length,
      };
    },
  },

  AppointmentProtection_SettingRecord: {
    employeeName: ({ employeeId }: PolicyChange, _args, { tables }) =>
      fullNameOf(tables.employees.need(employeeId)),
  },
} satisfies Resolvers;
