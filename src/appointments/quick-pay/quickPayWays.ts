/*
 * Flattens the payment configuration into single choices, each with a key that a form can hold.
 * One method may give several ways or none: two cards, one of them expired, give one way, and a
 * terminal that is offline gives none.
 */
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { type QuickPayConfig, type QuickPayMethod, useQuickPayConfig } from './QuickPayConfig.tsx';

type Metadata = NonNullable<QuickPayMethod['metadata']>;

/** One card, one terminal, this phone, or the client's credit. */
export interface QuickPayWay extends Pick<QuickPayMethod, 'type' | 'paymentMethodId'> {
  /**
   * Prefixed by kind, so that a card and a terminal with the same id don't clash.
   */
  key: string;
  card?: NonNullable<Metadata['cards']>[number];
  terminal?: NonNullable<Metadata['terminals']>[number];
}

/** The ways to pay that work right now, in the business's order. */
export function useQuickPayWays({ location }: Pick<AppointmentSummary, 'location'>) {
  const { quickPayConfig } = useQuickPayConfig();
  const { isAvailable, isActivated } = useTapToPay();
  // Null means that there is no configuration, while an empty list means that nothing in it can be
  // used now. Callers rely on the difference.
  return quickPayConfig && waysOf(quickPayConfig, isAvailable && isActivated(location.id));
}

const waysOf = (config: QuickPayConfig, canTapToPay: boolean): QuickPayWay[] =>
  config.paymentMethods.flatMap(({ metadata, ...method }): QuickPayWay[] => {
    const cards = metadata?.cards?.filter(({ hasExpired }) => !hasExpired) ?? [];
    const terminals = metadata?.terminals?.filter(({ status }) => status === 'online') ?? [];
    return [
      ...cards.map((card) => ({ ...method, key: `card-${card.id}`, card })),
      ...terminals.map((terminal) => ({ ...method, key: `terminal-${terminal.id}`, terminal })),
      ...(method.type === 'QUORVEL_CREDIT' ? [{ ...method, key: 'credit' }] : []),
      ...(method.type === 'TAP_TO_PAY' && canTapToPay ? [{ ...method, key: 'tap-to-pay' }] : []),
    ];
  });
