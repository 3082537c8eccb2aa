import { useState } from 'react';
import { order as orderQuery } from '#src/checkout/data/checkoutOrder.graphql.ts';
import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';

interface Options<Values> extends Pick<StoredValues<Values>, 'describe' | 'isWhole'> {
  order: CheckoutOrderFragment;
  /** What the dialog changes. */
  toValues: (order: CheckoutOrderFragment) => Values;
  /** Said when the order can't be read. */
  failed: string;
}

/**
 * At another desk the same cart may be open. Gives this person's change laid over the newest order; nothing when she
 * would rather look again.
 */
export function useJoinWithOrder<Values>({ order, toValues, failed, isWhole, describe }: Options<Values>) {
  const [before] = useState(() => toValues(order));
  const join = useJoinWithStored(describe);
  return async (mine: Values) => {
    const newest = await readOrThrow(orderQuery, { id: order.id }).catch((error: unknown) =>
      reportAndToastError(error, failed),
    );
    // Of an order that is gone, the write itself says so.
    const stored = newest?.order ? toValues(newest.order) : before;
    return newest ? join({ before, mine, stored, isWhole }) : undefined;
  };
}
