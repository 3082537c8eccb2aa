/*
 * Asks the person to accept the card processing fees before a payment policy starts to charge
 * clients. It reads the current pricing, shows the two fees and has a checkbox to acknowledge
 * them. The modal saves nothing itself: submitting calls the `onSubmit` that the policy form
 * passes to the route. Closing after that is also left to the policy form, which leaves the
 * dialogs on success and steps back on failure.
 */
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SummaryList } from '#src/design-system/summary-list/SummaryList.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  formatCommissionBase,
  formatOnlineTransactionFee,
  useCardNotPresentPricing,
} from '#src/payment-processing/shared/cardNotPresentPricing.ts';

/**
 * Ties the field names to this form's values, so a misspelt `name` fails type checking.
 */
const Fields = FormBinding.of<{ feesAcknowledgedCheckbox: boolean }>();

/**
 * This is a form of its own with its own values, although it is mounted within the policy form.
 * The checkbox never becomes part of the policy.
 */
function ConfirmFees({ onSubmit, closeModal }: RoutedModalProps & { onSubmit: () => unknown }) {
  // Loading shows a skeleton, and an error shows a retry.
  const { loading, error, retry, pricing } = useCardNotPresentPricing();
  const { formatPrice } = usePriceFormatter();
  // The wrapper around `onSubmit` drops the arguments, so the checkbox values don't reach the
  // policy form's submit function. The fees appear only once loading has ended, which keeps
  // earlier prices hidden during a new read. Confirm is disabled for that time as well.
  return (
    <FormBinding initialValues={{ feesAcknowledgedCheckbox: false }} onSubmit={() => onSubmit()}>
      <Modal isOpen title={__('Confirm the fees')} mobileHeight="hug" onClose={() => closeModal()}>
        <Modal.Header description={__('Deposits and fees are paid online, so card processing fees apply.')} />
        <Modal.Body>
          <Modal.Body.Section>
            <FormBinding.Form>
              <Flex direction="vertical" gap="300">
                {loading && <Skeleton height={52} />}
                {Boolean(error) && <LoadFailure onRetry={retry} />}
                {!loading && pricing && (
                  <SummaryList>
                    <SummaryList.Item>
                      {__('%{fee} for each online payment', {
                        fee: formatOnlineTransactionFee(pricing, formatPrice),
                      })}
                    </SummaryList.Item>
                    <SummaryList.Item>
                      {__('%{fee} for each card used to confirm an appointment', {
                        fee: formatCommissionBase(pricing, formatPrice),
                      })}
                    </SummaryList.Item>
                  </SummaryList>
                )}
                <Fields.SingleCheckboxField
                  name="feesAcknowledgedCheckbox"
                  label={__('I understand that card processing fees apply')}
                  validate={formValidators.requiredText(__('Confirm the fees to continue'))}
                />
              </Flex>
            </FormBinding.Form>
          </Modal.Body.Section>
        </Modal.Body>
        <Modal.Footer>
          <Modal.Footer.Content>
            <Button variant="secondary" onAction={closeModal}>
              {__('Back')}
            </Button>
            <FormSubmitButton isDisabled={loading}>{__('Confirm')}</FormSubmitButton>
          </Modal.Footer.Content>
        </Modal.Footer>
      </Modal>
    </FormBinding>
  );
}

/**
 * The policy form has to mount this route, because only there is `onSubmit` supplied.
 */
export const ConfirmFeesModal = createModalRoute(ConfirmFees, 'confirm-fees');
