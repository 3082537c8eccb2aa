/*
 * Prepares what the server needs to work out protection fees, and asks which in-store deposit
 * methods are available. Booked items and their prices are flattened into fee lines, which become
 * the input of the fees query. The availability query is separate and stays paused until there is
 * a customer and an amount above zero.
 */
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { getBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import type { LinePrices } from '#src/appointments/prices/AppointmentPrices.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { appointmentProtectionFeesQuery } from '#src/core/graphql/types.ts';
import { toNumberOrZero } from '#src/payment-processing/shared/feeValues.ts';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { appointmentProtectionFees, inStoreDepositMethods } from './protection.graphql.ts';

export type AppointmentProtectionFees = appointmentProtectionFeesQuery['appointmentProtectionFees'];

interface Booked {
  bookedItems: readonly BookingItem[];
  prices: LinePrices;
  customerId: string | null;
}

/** A line for each service and add-on that costs something. The same service twice gives two. */
export function buildProtectionFeeItems({ bookedItems, prices, customerId }: Booked) {
  const items = bookedItems.flatMap(({ key, servicePricingLevelId: id, serviceAddOns = [] }, index) => {
    // The position makes the key unique when a service is booked twice, and the add-ons of an item
    // carry the same key as their service.
    const serviceAddOnCorrelationId = `${index}-${id}`;
    const lineOf = (ref: string, type: string, quantity: number, listed?: string) => {
      // Without an offered price, the listed one is used, and failing that the total. totalGross
      // must be unpacked first because the second default reads it.
      const { price: totalGross = '0', offeredPrice = listed ?? totalGross } = prices[ref] ?? {};
      // Returns a list so that a line costing nothing vanishes in the spread. A ref without a
      // price counts as "0" and vanishes as well.
      return toNumberOrZero(totalGross)
        ? [{ quantity, salePrice: offeredPrice, totalGross, type, serviceAddOnCorrelationId }]
        : [];
    };
    return [
      ...lineOf(key, 'SERVICE_PRICING_LEVEL', 1).map((line) => ({ id, ...line })),
      ...serviceAddOns.flatMap((addOn) =>
        lineOf(getBookingItemAddOnRef(key, addOn.id), 'SERVICE_ADD_ON', addOn.quantity, addOn.price),
      ),
    ];
  });
  return { items, customerId };
}

/** The last answer stays until the next one arrives. */
export function useAppointmentProtectionFees({ pause, ...booked }: Booked & { pause: boolean }) {
  const [{ data, error }, retry] = useGatewayQuery({
    query: appointmentProtectionFees,
    variables: { input: buildProtectionFeeItems(booked) },
    requestPolicy: 'cache-and-network',
    pause,
  });
  // After an error the fees are withheld, even if data still holds an earlier answer.
  return { appointmentProtectionFees: error ? undefined : data?.appointmentProtectionFees, error, retry };
}

interface InStoreDeposit {
  customerId: string | null;
  locationId: string;
  requestedAmount?: string;
}

export function useInStoreDepositAvailability({
  customerId,
  locationId,
  requestedAmount = '0',
}: InStoreDeposit) {
  const isAsked = Boolean(customerId) && toNumberOrZero(requestedAmount) > 0;
  const [{ data, error, fetching }] = useGatewayQuery({
    query: inStoreDepositMethods,
    variables: {
      locationId,
      customerId: customerId ?? '',
      tapToPayEnabled: useTapToPay().isAvailable,
      requestedAmount,
    },
    pause: !isAsked,
  });
  // isAsked is tested again here, so without a customer or an amount the answer is no, whatever
  // data holds.
  return {
    isLoading: fetching,
    isAbleToPayUpfront: isAsked && !error && Boolean(data?.paymentMethodsForInStoreDeposit.length),
  };
}
