/*
 * The dialog for mailing a stock order to its supplier. It finds the order by the id in the route,
 * prepares a draft from the order, the supplier and the user's account, and lets the person change
 * it before sending. After a successful send it announces the inventory change and closes; after a
 * failure it stays open with the text intact. If the order isn't in the store, the dialog closes
 * itself.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import { stockOrderSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { handleInventoryError, inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import { validateEmail, validateRequired } from '#src/catalog/suppliers/contactRules.ts';
import { __, p__ } from '#src/catalog/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { AttachmentIcon } from '#src/design-icons/AttachmentIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useSupplierOf } from './stockOrderParts.tsx';

/**
 * The keys are the form's field names and also go into the request unchanged, so renaming one
 * changes what the server receives.
 */
type Mail = Record<'supplierEmail' | 'senderEmail' | 'subject' | 'message', string>;

const Fields = FormBinding.of<Mail>();

/**
 * Shown only as a placeholder in empty address fields; it is never sent.
 */
const SAMPLE_ADDRESS = 'mail@example.com';
/**
 * Matches <br>, <br/> and <br /> in upper or lower case. The g flag is required, because
 * replaceAll throws on an expression without it.
 */
const LINE_BREAK = /<br\s*\/?\s*>/gi;

/**
 * The required check comes first, so an empty field gets that message and the address format is
 * checked only once something is filled in.
 */
const validateRecipient = (text: string) => validateRequired(text) ?? validateEmail(text);

export default function SendStockOrder({ match, closeModal }: RoutedModalProps) {
  const { orderId = '' } = match.params;
  const order = useSelector((state: StoreState) => stockOrderSelectors.getInventoryOrder(state, orderId));
  // Runs before the check for a missing order because it is a hook, so it has to cope with an
  // undefined order.
  const supplier = useSupplierOf(order);
  const providerName = useSelector(providerSelectors.getProvider)?.name ?? '';
  const userAccount = useSelector(userAccountSelectors.getUserAccount);
  const isMobile = useIsMobile();
  useEffect(() => {
    // Closing changes state outside this component, so it happens in an effect and not during
    // rendering. The null returned below covers the render in between.
    if (!order) closeModal({ redirect: true });
  }, [order, closeModal]);
  if (!order) return null;

  const { referenceNumber } = order;
  const isPurchase = order.type === 'purchase';
  // Whatever is unknown starts out empty; a supplier without an email address leaves a recipient
  // the person must fill in. Only purchase orders get a prepared subject and message, and for
  // other types both start empty although they are required. The translated message marks its line
  // breaks with <br>, which a text area would show literally, so they become real line breaks.
  const draft: Mail = {
    supplierEmail: supplier?.email ?? '',
    senderEmail: userAccount?.email ?? '',
    subject: isPurchase
      ? __('Order %{referenceNumber} from %{providerName}', {
          referenceNumber,
          providerName,
          locationName: order.location.name,
        })
      : '',
    message: isPurchase
      ? __('Hi, %{name}<br>Please see attached stock order %{referenceNumber}.<br>Thank you.', {
          name: supplier?.firstName ?? '',
          referenceNumber,
        }).replaceAll(LINE_BREAK, '\n')
      : '',
  };

  // The error handler is the second argument of then, so it deals with a failed send only and not
  // with errors from the success callback. The promise is returned so that the form can follow the
  // sending.
  const send = (mail: Mail) =>
    withOutcome(
      inventoryApi.sendInventoryOrder(
        inventoryRequest('inventory-purchase-order-update-request', mail),
        orderId,
      ),
      { done: __('Order sent') },
    ).then(() => {
      // Announced before closing, and only after the server has accepted the mail.
      tellInventoryChanged();
      closeModal();
    }, handleInventoryError);

  // The unsaved changes prompt sits inside the form binding because it concerns this form's state.
  // The attachment row is only a notice for purchase orders: no file is added to the request here.
  return (
    <FormBinding initialValues={draft} onSubmit={send}>
      <Modal
        isOpen
        size="wide"
        mobileHeight="full"
        title={__('Send email to supplier')}
        onClose={() => closeModal()}
      >
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <FormBinding.Form
              name="send-order"
              css={{ display: 'grid', gap: '300', paddingBlockStart: '100' }}
            >
              <Fields.EmailField
                name="supplierEmail"
                label={__('To')}
                placeholder={SAMPLE_ADDRESS}
                qaType="input-to"
                validate={validateRecipient}
              />
              <Fields.EmailField
                name="senderEmail"
                label={__('Your email')}
                description={__('Enter your email to receive a reply from supplier')}
                placeholder={SAMPLE_ADDRESS}
                validate={validateEmail}
              />
              <Fields.TextField
                name="subject"
                label={__('Subject')}
                maxLength={255}
                validate={validateRequired}
              />
              <Fields.TextArea
                name="message"
                label={__('Message')}
                maxLength={5000}
                validate={validateRequired}
              />
              {isPurchase && (
                <Flex alignItems="center" gap="100">
                  <AttachmentIcon />
                  <Text>{__('Stock order %{referenceNumber} PDF', { referenceNumber })}</Text>
                </Flex>
              )}
            </FormBinding.Form>
          </Modal.Body.Section>
        </Modal.Body>
        <Modal.Footer align="end">
          <Button variant="secondary" isFull={isMobile} onAction={() => closeModal()}>
            {p__('Cancel and close modal', 'Cancel')}
          </Button>
          <FormSubmitButton isFull={isMobile} qaType="send-modal">
            {__('Send')}
          </FormSubmitButton>
        </Modal.Footer>
        <UnsavedFormPrompt />
      </Modal>
    </FormBinding>
  );
}
