/*
 * Reads the protection applied to an appointment and its deposits, and derives the answers and
 * texts that components show. The readers live at module level, so components that ask about the
 * same appointment share one cache. While a read is loading or has failed, the hooks hand out null
 * or an empty list, and the answers derived from them come out as "no", undefined or an empty
 * text.
 */
import { useSelector } from 'react-redux';
import { formatDateTime } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { appliedAppointmentProtectionQuery, appointmentDepositsQuery } from '#src/core/graphql/types.ts';
import { toNumberOrZero } from '#src/payment-processing/shared/feeValues.ts';
import { createAppointmentReader } from './createAppointmentReader.ts';
import { appliedAppointmentProtection, appointmentDeposits } from './protection.graphql.ts';

export type AppliedAppointmentProtection = NonNullable<
  appliedAppointmentProtectionQuery['appliedAppointmentProtection']
>;
export type AppointmentDeposit = appointmentDepositsQuery['deposits'][number];

type MaybeId = string | null | undefined;

interface Read {
  appointmentId: MaybeId;
  skipCache?: boolean;
}

/**
 * Created once for the module. A reader made inside a hook would start with an empty cache on each
 * render.
 */
const protections = createAppointmentReader((appointmentId) =>
  queryAnew(appliedAppointmentProtection, { appointmentId }),
);

const depositReader = (includePaymentInstrument: boolean) =>
  createAppointmentReader((appointmentId) =>
    queryAnew(appointmentDeposits, { appointmentId, includePaymentInstrument }),
  );
/**
 * Answers are cached by appointment id alone, so the two forms of the query need a reader each;
 * otherwise one could be answered with the other's data.
 */
const [plainDeposits, depositsWithInstrument] = [depositReader(false), depositReader(true)];

export function useAppliedAppointmentProtection({ appointmentId, skipCache }: Read) {
  const { data, ...state } = protections.useRead(appointmentId, skipCache);
  // Null covers loading, failure and an appointment without protection alike. A caller that must
  // tell them apart needs loading and error from the same result.
  return { ...state, appliedAppointmentProtection: data?.appliedAppointmentProtection ?? null };
}

export function useAppointmentDeposits({ appointmentId, skipCache }: Read) {
  const reader = useFlag('ZARVO_UNIFIED_PAYMENT_DETAILS') ? depositsWithInstrument : plainDeposits;
  const { data, ...state } = reader.useRead(appointmentId, skipCache);
  return { ...state, deposits: data?.deposits ?? [] };
}

export const isActiveDeposit = ({ status }: Pick<AppointmentDeposit, 'status'>) => status === 'ACTIVE';

export const isRefundedDeposit = ({ status }: Pick<AppointmentDeposit, 'status'>) => status === 'REFUNDED';

export function useHasActiveProtection(appointmentId: MaybeId) {
  // The default catches a missing protection, so it and an explicit NO_PROTECTION give the same
  // answer.
  const { strategy = 'NO_PROTECTION' } =
    useAppliedAppointmentProtection({ appointmentId }).appliedAppointmentProtection ?? {};
  return { hasActiveProtection: strategy !== 'NO_PROTECTION' };
}

export const useIsProtectionConfirmed = (appointmentId: MaybeId) => ({
  isConfirmed:
    useAppliedAppointmentProtection({ appointmentId }).appliedAppointmentProtection?.status === 'CONFIRMED',
});

interface PriceChange {
  appointmentId: MaybeId;
  initialAppointmentTotalPrice: string | null | undefined;
  newAppointmentTotalPrice: string | null | undefined;
  customerId: MaybeId;
  isPastAppointment: boolean;
}

/**
 * A card was given for the fees of a certain price, so it is asked for again if the price rises. A paid deposit stays
 * valid.
 */
export function useShouldAskForNewProtection({
  appointmentId,
  customerId,
  isPastAppointment,
  ...prices
}: PriceChange) {
  const applied = useAppliedAppointmentProtection({ appointmentId }).appliedAppointmentProtection;
  // Both parts matter: a card that isn't confirmed yet, or a deposit, never leads to a new
  // request.
  const hasCard = applied?.status === 'CONFIRMED' && applied.strategy === 'CARD_CONFIRMATION';
  // Prices arrive as strings and must be compared as numbers: as text, "100.00" would sort below
  // "85.00".
  const isDearer =
    toNumberOrZero(prices.newAppointmentTotalPrice) > toNumberOrZero(prices.initialAppointmentTotalPrice);
  return { shouldAskForNewProtection: hasCard && isDearer && Boolean(customerId) && !isPastAppointment };
}

/** "Thu, Mar 19, 11:38 AM", on the business's clock. */
export function useFormatProtectionMoment() {
  const provider = useSelector(providerSelectors.getProvider);
  // Instant.from throws on a text without a time zone offset or Z. UTC is used until the
  // provider's time zone is known.
  return (moment: string) =>
    formatDateTime(Temporal.Instant.from(moment), {
      format: 'weekday-short-day-time',
      timeFormat: provider?.timeFormat,
      displayTimeZone: provider?.timeZone ?? 'UTC',
    });
}

export function useProtectionConfirmedAtText(appointmentId: MaybeId): string {
  const format = useFormatProtectionMoment();
  const { confirmedAt } =
    useAppliedAppointmentProtection({ appointmentId }).appliedAppointmentProtection ?? {};
  return confirmedAt ? format(confirmedAt) : '';
}

export function usePrepaymentType(
  appliedProtection: AppliedAppointmentProtection | null,
  deposits: readonly unknown[],
) {
  // The flag hook stands first in the chain so that it runs on each render; behind one of the
  // other tests it would sometimes be skipped, which breaks React's hook order.
  if (!useFlag('ZARVO_FULL_UPFRONT_PAYMENT') || !appliedProtection || !deposits.length) return undefined;
  return appliedProtection.hasPrepayment ? 'prepayment' : 'deposit';
}
