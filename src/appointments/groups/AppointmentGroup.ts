import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import type { appointmentGroupQuery } from '#src/core/graphql/types.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

export type AppointmentGroup = NonNullable<appointmentGroupQuery['appointmentGroup']>;
export type GroupMember = AppointmentGroup['appointments'][number];

/** By the appointments' ids. */
export type PurchaseOrderPrices = ReadonlyMap<string, GroupMember['purchaseOrderPrice']>;

/**
 * The total price of a group, without canceled appointments and no-shows. If one price is a "from" price, so is the
 * total.
 */
export function totalOfGroup(
  members: readonly Pick<GroupMember, 'id' | 'status'>[],
  prices: PurchaseOrderPrices,
) {
  const due = members.flatMap(({ id, status }) =>
    isCancelledOrNoShow(status) ? [] : (prices.get(id) ?? []),
  );
  return {
    price: addAmounts(...due.map(({ total }) => total)),
    priceType: due.some(({ priceType }) => priceType === 'STARTS_AT')
      ? PRICE_TYPE.STARTS_AT
      : PRICE_TYPE.FIXED,
  };
}
