import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { describeRefusal } from '#src/checkout/new-sale/orderRefusals.ts';
import { __ } from '#src/checkout/texts.ts';
import { usePrevious } from '#src/core/hooks/usePrevious.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import {
  DEFAULT_OVERRIDES,
  findItemErrors,
  type ItemDetails,
  type Overrides,
  toOverridesWithPrices,
} from './itemOverrides.ts';
import { useOrderItemsPreviewQuery } from './itemQueries.ts';

export type SetOverrides = (change: (current: Overrides) => Overrides) => void;

/** They follow the initial ones until they are first set. */
export function useItemOverrides(doesListPriceCount: boolean, initial: Overrides) {
  const [own, setOwn] = useState<Overrides>();
  const overrides = own ?? initial;
  const setOverrides: SetOverrides = (change) => setOwn((current) => change(current ?? initial));
  return {
    overrides,
    setOverrides,
    previousOverrides: usePrevious(overrides),
    overridesWithPrices: toOverridesWithPrices(overrides, doesListPriceCount),
  };
}

export const useEmployeeOverride = (setOverrides: SetOverrides) => ({
  onChangeEmployee: (id: string | number) =>
    setOverrides((current) => ({ ...DEFAULT_OVERRIDES, ...current, employeeId: String(id) })),
});

interface Recovery {
  isError: boolean;
  fetching: boolean;
  overrides: Overrides;
  data: ItemDetails | undefined;
  setOverrides: SetOverrides;
}

const isComplete = (overrides: Overrides, details: ItemDetails) =>
  !Object.values(findItemErrors(overrides, details)).some(Boolean);

/** A failed preview brings back what the service accepted last. A half-typed form is nothing to come back to. */
export function useItemDetailsRecovery({ isError, fetching, overrides, data, setOverrides }: Recovery) {
  const [good, setGood] = useState({ overrides, details: data! });
  const [shown, setShown] = useState(data!);
  if (data && !isError && !fetching) {
    if (shown !== data) setShown(data);
    if ((good.overrides !== overrides || good.details !== data) && isComplete(overrides, data))
      setGood({ overrides, details: data });
  }

  if (isError && shown !== good.details) setShown(good.details);

  const recover = useEffectEvent(() => setOverrides(() => good.overrides));
  useEffect(() => {
    if (isError) recover();
  }, [isError]);
  return { orderItemDetails: shown };
}

interface Previewed {
  orderId: string;
  orderItemId: string;
  /** As it stands in the cart. */
  details: ItemDetails;
  initial: Overrides;
}

/** The overrides of an item, and the item as it would be with them. Nothing here changes the order. */
export function useItemPreview({ orderId, orderItemId, details, initial }: Previewed) {
  const doesListPriceCount = Boolean(details.giftCard);
  const { overrides, setOverrides, overridesWithPrices } = useItemOverrides(doesListPriceCount, initial);
  const { handleError } = useCheckoutErrorHandler();
  const errors = findItemErrors(overrides, details);
  const isUnchanged = deepEqual(overridesWithPrices, toOverridesWithPrices(initial, doesListPriceCount));

  const [{ data, error, fetching }, retry] = useOrderItemsPreviewQuery({
    variables: { input: { orderId, items: [{ id: orderItemId, overrides: overridesWithPrices }] } },
    // The service would refuse these, and the recovery would take away what is being typed.
    pause: isUnchanged || Boolean(errors.quantity ?? errors.discount ?? errors.customCode),
  });
  const { orderItemDetails } = useItemDetailsRecovery({
    fetching,
    overrides,
    setOverrides,
    isError: Boolean(error),
    data: isUnchanged ? details : data?.updateOrderItemsPreview.items[0],
  });

  const waiting = useRef<((isAccepted: boolean) => void) | null>(null);
  const settle = useEffectEvent(() => {
    const defaultToast = describeRefusal(error) ?? __("The change couldn't be calculated, so it was undone.");
    handleError({ error }, { defaultToast, sentryMessage: 'Failed to preview the item' });
    waiting.current?.(!error);
    waiting.current = null;
  });
  useEffect(() => {
    if (!fetching) settle();
  }, [fetching, error]);

  /** Whether the service accepts the newest overrides, as soon as it has said so. */
  function whenPreviewed(): Promise<boolean> {
    if (error) void retry();
    else if (!fetching) return Promise.resolve(true);
    return new Promise((resolve) => (waiting.current = resolve));
  }

  return {
    overrides,
    setOverrides,
    overridesWithPrices,
    errors,
    isUnchanged,
    fetching,
    whenPreviewed,
    details: orderItemDetails,
  };
}
