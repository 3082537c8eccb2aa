import { useState } from 'react';
import { order as orderQuery } from '#src/checkout/data/checkoutOrder.graphql.ts';
import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';

interface Options<Values> extends Pick<StoredValues<Values>, 'describe' | 'isWhole'> {
  order: CheckoutOrderFragment;
  /** The values that the dialog edits. */
  toValues: (order: CheckoutOrderFragment) => Values;
  /** The error message if the order can't be loaded. */
  failed: string;
}

/**
 * The same cart may be open at another desk. Merges this person's changes into the latest order, or returns nothing if
 * they want to check it first.
 */
export function useJoinWithOrder<Values>({ order, toValues, failed, isWhole, describe }: Options<Values>) {
  const [before] = useState(() => toValues(order));
  const join = useJoinWithStored(describe);
  return async (mine: Values) => {
    const newest = await readOrThrow(orderQuery, { id: order.id }).catch((error: unknown) =>
      reportAndToastError(error, failed),
    );
    // If the order no longer exists, the write reports that.
    const stored = newest?.order ? toValues(newest.order) : before;
    return newest ? join({ before, mine, stored, isWhole }) : undefined;
  };
}
