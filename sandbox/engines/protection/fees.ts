// What a business's policy asks of a client for some services.
import { isPositive, smallerOf, sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { ProtectionSetting } from '#sandbox/model/protection.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { FeeValue } from '#src/appointments/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts, divideAmount, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { takesCards } from '#sandbox/engines/payments/takesCards.ts';

/**
 * A business without a stored setting gets this one, which isn't saved. Its window of 1440
 * minutes, a full day, still matters: protectionOf uses it for deposits taken without a request.
 */
export const policyOf = (tables: Tables, businessId: string): ProtectionSetting =>
  tables.protectionSettings.get(businessId) ?? {
    id: businessId,
    strategy: 'NO_PROTECTION',
    lateCancellationAndRescheduleWindowInMinutes: 1440,
    depositFee: null,
    cancellationFee: null,
    noShowFeePercentage: null,
    autoCancellation: null,
    minimumAppointmentValue: null,
    newClientsOnly: false,
    depositTermsAndConditions: '',
    isPrepaymentsEnabled: false,
  };

/** A service or one of its add-ons; those that belong together share the `group`. */
interface FeeLine {
  group: string;
  /**
   * feesOfCart sets it for the service and passes null for add-ons, so a group finds its service
   * through the one line that has it.
   */
  pricingLevelId?: string | null;
  total: string;
}

function isExempt(tables: Tables, policy: ProtectionSetting, clientId: string | null, total: string) {
  // A function, so that the client's appointments are searched only if the policy is for new
  // clients and a client is given.
  const hasBeenHere = () =>
    tables.clients.get(clientId)?.wasClientBefore ||
    tables.appointmentsOfClient(clientId ?? '').some(({ status }) => status === 'COMPLETED');
  // A total equal to the minimum isn't exempt: with a minimum of 50, 49.99 is and 50 isn't.
  // Without a client, newClientsOnly exempts nobody.
  return (
    compareAmounts(total, policy.minimumAppointmentValue ?? 0) < 0 ||
    Boolean(policy.newClientsOnly && clientId && hasBeenHere())
  );
}

/** Each service counts with its add-ons, and its fee is never more than its price. */
export function feesFor(
  tables: Tables,
  businessId: string,
  clientId: string | null,
  lines: readonly FeeLine[],
) {
  const policy = policyOf(tables, businessId);
  const places = placesOf(tables.businesses.need(businessId).currencyCode);
  const services = [...Map.groupBy(lines, ({ group }) => group).values()].map((parts) => {
    const level = tables.pricingLevels.get(
      parts.find(({ pricingLevelId }) => pricingLevelId)?.pricingLevelId,
    );
    // A service's own fees replace the policy's one by one, so a service with only its own deposit
    // keeps the policy's cancellation and no-show fees.
    const own = tables.serviceFees.get(level?.serviceId);
    const noShow = own?.noShowFeePercentage ?? policy.noShowFeePercentage;
    return {
      price: sumOf(
        parts.map(({ total }) => total),
        places,
      ),
      deposit: own?.depositFee ?? policy.depositFee,
      cancellation: own?.cancellationFee ?? policy.cancellationFee,
      noShow: noShow ? ({ type: 'PERCENTAGE', value: noShow } as const) : null,
    };
  });
  // 20% of 50 is 10, while a fixed fee of 30 on a service of 25 becomes 25. No fee counts as '0'.
  // Each percentage is rounded per service, before the sum.
  const amountOf = (fee: FeeValue | null, price: string) =>
    fee?.type === 'PERCENTAGE'
      ? roundAmount(divideAmount(multiplyAmount(price, fee.value), 100), places)
      : smallerOf(fee?.value ?? '0', price);
  const sum = (kind: 'deposit' | 'cancellation' | 'noShow', applies: boolean) =>
    sumOf(applies ? services.map((service) => amountOf(service[kind], service.price)) : [], places);

  const total = sumOf(
    services.map(({ price }) => price),
    places,
  );
  // The deposit is summed as if it applied, because the strategy isn't settled until this is
  // known. A deposit policy whose fees come to zero asks nothing, whereas other strategies only
  // need a price above zero.
  const asksNothing =
    !takesCards(tables, businessId) ||
    isExempt(tables, policy, clientId, total) ||
    !isPositive(policy.strategy === 'DEPOSIT' ? sum('deposit', true) : total);
  const strategy = asksNothing ? 'NO_PROTECTION' : policy.strategy;
  // A deposit and a cancellation fee exclude each other here, as each belongs to one strategy. A
  // no-show fee can go with either.
  return {
    strategy,
    total,
    depositAmount: sum('deposit', strategy === 'DEPOSIT'),
    cancellationFeeAmount: sum('cancellation', strategy === 'CARD_CONFIRMATION'),
    noShowFeeAmount: sum('noShow', strategy !== 'NO_PROTECTION'),
    lateCancellationAndRescheduleWindowInMinutes: policy.lateCancellationAndRescheduleWindowInMinutes,
    autoCancellation: policy.autoCancellation,
  };
}
