/*
 * Loads the amounts and payment methods for an appointment and shares them through a context. The
 * provider queries the gateway, reshapes the answer into a plain configuration and reads it again
 * when the query store's staleRequest changes. Once there is a sale, the query pauses and the
 * configuration is null.
 */
import { createContext, type ReactNode, use, useEffect, useEffectEvent } from 'react';
import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { quickPayConfigForAppointmentQuery } from '#src/core/graphql/types.ts';
import { noop } from '#src/core/values/checks.ts';
import { toNumberOrZero } from '#src/payment-processing/shared/feeValues.ts';
import { QUICK_PAY_KINDS } from '#src/settings/wire.ts';
import { quickPayConfigForAppointment } from './quickPay.graphql.ts';

type Delivered = quickPayConfigForAppointmentQuery['quickPayConfigForAppointment'];

/**
 * The type and the __typename must both match before the metadata is read, otherwise the method
 * gets null. Only active terminals and cards with a brand are kept.
 */
function toMetadata({ type, metadata }: Delivered['paymentMethods'][number]) {
  if (type === 'TERMINAL' && metadata?.__typename === 'Checkout_TerminalMetadata') {
    const active = metadata.terminals.filter(({ stage }) => stage === 'ACTIVE');
    // The boolean becomes a status text, which useQuickPayWays later compares with "online".
    return {
      terminals: active.map(({ online, ...terminal }) => ({
        ...terminal,
        stage: 'active',
        status: online ? 'online' : 'offline',
      })),
    };
  }
  const hasCards = type === 'QUORVEL_PAY' && metadata?.__typename === 'Checkout_QuorvelPayMetadata';
  return hasCards ? { cards: metadata.cards.filter(({ brand }) => brand) } : null;
}

/**
 * Methods of other kinds are dropped and the rest keep their order. The amounts become numbers, so
 * a leftToPay of 0 can be tested as falsy.
 */
const toQuickPayConfig = (config: Delivered) => ({
  paymentMethods: config.paymentMethods
    .filter(({ type }) => QUICK_PAY_KINDS.some((kind) => kind === type))
    .map((method) => ({ type: method.type, paymentMethodId: method.id, metadata: toMetadata(method) })),
  pricing: {
    total: toNumberOrZero(config.totalAmount),
    totalTaxes: toNumberOrZero(config.totalTaxes),
    totalServiceCharges: toNumberOrZero(config.totalServiceCharges),
    leftToPay: toNumberOrZero(config.leftToPay),
  },
});

export type QuickPayConfig = ReturnType<typeof toQuickPayConfig>;
export type QuickPayMethod = QuickPayConfig['paymentMethods'][number];

interface QuickPayState {
  fetching: boolean;
  quickPayConfig: QuickPayConfig | null;
  error: unknown;
  refetch: () => void;
}

/**
 * Used outside a provider: nothing is loading and nothing can be paid.
 */
const QuickPayContext = createContext<QuickPayState>({
  fetching: false,
  quickPayConfig: null,
  error: null,
  refetch: noop,
});

export const useQuickPayConfig = () => use(QuickPayContext);

/** The payment options for an appointment without a sale. Loaded again whenever the appointment changes. */
export function QuickPayConfigProvider({
  appointmentSummary,
  children,
}: {
  appointmentSummary: AppointmentSummary;
  children: ReactNode;
}) {
  const { appointmentId, location, saleId } = appointmentSummary;
  const [{ data, error, fetching }, read] = useGatewayQuery({
    query: quickPayConfigForAppointment,
    variables: { locationId: location.id, appointmentId, tapToPayEnabled: true },
    requestPolicy: 'network-only',
    pause: Boolean(saleId),
  });
  // Checks for the sale itself, so that neither a retry nor a stale notice asks for options once a
  // sale exists.
  const refetch = () => {
    if (!saleId) read();
  };
  // The subscription below is made only once, yet through the effect event it uses the saleId of
  // the latest render. What subscribe returns becomes the effect's cleanup.
  const follow = useEffectEvent(refetch);
  useEffect(
    () =>
      appointmentQueryStore.subscribe((now, before) => now.staleRequest !== before.staleRequest && follow()),
    [],
  );

  // An error or a sale hides data that had arrived earlier, so old amounts aren't offered.
  const config = !saleId && !error && data?.quickPayConfigForAppointment;
  return (
    <QuickPayContext
      value={{ fetching, error, refetch, quickPayConfig: config ? toQuickPayConfig(config) : null }}
    >
      {children}
    </QuickPayContext>
  );
}
