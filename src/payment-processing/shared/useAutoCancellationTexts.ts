import type { ProtectionStrategy } from '#src/appointments/wire.ts';
import { RECEPTIONIST_STATE } from '#src/communication/wire.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { receptionistStandingForPolicy } from './paymentPolicy.graphql.ts';
import { AUTO_CANCELLATION_TEXTS } from './policyOptions.ts';

/** The switch that cancels what a client doesn't confirm. While the receptionist books, its bookings are named, too. */
export function useAutoCancellationTexts(strategy: ProtectionStrategy) {
  const [{ data }] = useGatewayQuery({ query: receptionistStandingForPolicy });
  const texts = AUTO_CANCELLATION_TEXTS[strategy === 'DEPOSIT' ? 'deposit' : 'card-confirmation'];
  const isBooking = data?.receptionist.status === RECEPTIONIST_STATE.ACTIVE;
  return {
    label: texts.title(),
    description: isBooking ? texts.descriptionWithReceptionist() : texts.description(),
  };
}
