import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import type { appointmentGroupQuery } from '#src/core/graphql/types.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

export type AppointmentGroup = NonNullable<appointmentGroupQuery['appointmentGroup']>;
export type GroupMember = AppointmentGroup['appointments'][number];

/** By the appointment's id. */
export type PurchaseOrderPrices = ReadonlyMap<string, GroupMember['purchaseOrderPrice']>;

/** What is canceled or a no-show doesn't count; one "from" price makes the whole a "from" price. */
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
