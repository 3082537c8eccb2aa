/*
 * Records who referred the sale's client, through a dialog in a modal route. The client comes from
 * the checkout customer context; the choice is written by a mutation, its outcome is reported, and
 * the client is then read again.
 */
import { __ } from '#src/checkout/texts.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { ReferrerDialog } from '#src/clients/shared/ReferrerDialog.tsx';
import { orFail } from '#src/core/graphql/answers.ts';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useCheckoutCustomer } from './CheckoutCustomerContext.tsx';
import { assignReferrerCustomer } from './referrer.graphql.ts';

/**
 * Asks who referred the client. It has to be recorded before the sale, because the sale triggers the referral's
 * rewards.
 */
function ChooseReferrer({ closeModal }: RoutedModalProps) {
  const { customer } = useCheckoutCustomer();
  const [, assign] = useGatewayMutation(assignReferrerCustomer);
  // Without a loaded client there is nobody to assign a referrer to. This check also backs the
  // assertion in choose, where TypeScript doesn't carry the narrowing over.
  if (!customer) return null;

  async function choose({ id: referrerCustomerId, name }: CustomerDetails) {
    const refereeCustomerId = customer!.id;
    const write = orFail(assign({ input: { refereeCustomerId, referrerCustomerId } }));
    await withOutcome(write, {
      done: __('Referred by %{name}', { name: clientName({ name }) }),
      failed: __('We couldn’t save who referred this client. Please try again.'),
    });
    // If withOutcome rejects, neither step below runs and the dialog stays open for another try.
    // The dialog closes before the client is read again, so the person doesn't wait for that read,
    // and its failure ends in the empty catch below.
    closeModal();
    await readCustomerV2(refereeCustomerId);
  }
  return (
    <ReferrerDialog
      customerId={customer.id}
      onChoose={(referrer) => choose(referrer).catch(() => {})}
      onClose={() => closeModal()}
    />
  );
}

export const ReferrerModal = createModalRoute(ChooseReferrer, 'referred-by');
