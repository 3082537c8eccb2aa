import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { describeRefusal, isCodeTaken } from '#src/checkout/new-sale/orderRefusals.ts';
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

/** The overrides follow the initial values until they are first changed. */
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

interface Previewed {
  orderId: string;
  orderItemId: string;
  /** The item as it is in the cart. */
  details: ItemDetails;
  initial: Overrides;
}

/**
 * An item's overrides, and the item as it would be with them. Nothing here changes the order. If a preview fails,
 * everything typed or chosen stays: the item is shown as last accepted, and saving tries again.
 */
export function useItemPreview({ orderId, orderItemId, details, initial }: Previewed) {
  const doesListPriceCount = Boolean(details.giftCard);
  const { overrides, setOverrides, overridesWithPrices } = useItemOverrides(doesListPriceCount, initial);
  const { handleError } = useCheckoutErrorHandler();
  const errors = findItemErrors(overrides, details);
  const isUnchanged = deepEqual(overridesWithPrices, toOverridesWithPrices(initial, doesListPriceCount));

  const [{ data, error, fetching }, retry] = useOrderItemsPreviewQuery({
    variables: { input: { orderId, items: [{ id: orderItemId, overrides: overridesWithPrices }] } },
    // The service would reject these values.
    pause: isUnchanged || Boolean(errors.quantity ?? errors.discount ?? errors.customCode),
  });
  const accepted = isUnchanged ? details : data?.updateOrderItemsPreview.items[0];
  const [shown, setShown] = useState(details);
  if (accepted && shown !== accepted) setShown(accepted);
  const takenCode = isCodeTaken(error) ? describeRefusal(error) : undefined;

  const waiting = useRef<((isAccepted: boolean) => void) | null>(null);
  const settle = useEffectEvent(() => {
    const defaultToast =
      describeRefusal(error) ?? __('The item total couldn’t be calculated. Save to try again.');
    if (!takenCode) handleError({ error }, { defaultToast, sentryMessage: 'Failed to preview the item' });
    waiting.current?.(!error);
    waiting.current = null;
  });
  useEffect(() => {
    if (!fetching) settle();
  }, [fetching, error]);

  /** Resolves with whether the service accepts the latest overrides. */
  function whenPreviewed(): Promise<boolean> {
    if (error) void retry();
    else if (!fetching) return Promise.resolve(true);
    return new Promise((resolve) => (waiting.current = resolve));
  }

  return {
    overrides,
    setOverrides,
    overridesWithPrices,
    errors: { ...errors, customCode: errors.customCode ?? takenCode },
    takenCode,
    isUnchanged,
    fetching,
    isOutdated: fetching || Boolean(error),
    whenPreviewed,
    details: shown,
  };
}
