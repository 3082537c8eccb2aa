/*
 * Holds the dialogs for adding, editing, deleting and reordering payment methods. Add and edit
 * share one form, and whether it was given a method decides between creating and updating. The
 * edit route first looks the method up in the store by the id in the address and accepts custom
 * methods only. Saving, deleting and moving go through the functions of `paymentMethods.ts`, and
 * the routes exported at the end are what the page mounts and navigates to.
 */
import { useSelector } from 'react-redux';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import type { PaymentMethod } from '#src/settings/shared/PaymentMethod.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { SettingsReorderModal } from '#src/settings/shared/SettingsReorderModal.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { isCustomMethod, paymentMethodLabel, PaymentMethodThumbnail } from './paymentMethodLooks.tsx';
import {
  deletePaymentMethod,
  getAllPaymentMethodList,
  movePaymentMethod,
  readPaymentMethod,
  readPaymentMethodList,
  savePaymentMethod,
} from './paymentMethods.ts';

/**
 * Shared by the list row and the edit form. It returns the result of `confirmDeletion`, which the
 * form awaits to decide whether to close.
 */
export const confirmMethodDeletion = ({ id, name }: PaymentMethod) =>
  confirmDeletion({
    title: __('Delete %{name}?', { name }),
    content: __('This payment method will no longer be available at checkout. Past sales won’t change.'),
    // Runs the deletion through `deletePaymentMethod`, not the bare API call, so that the stored
    // list is handled along with the request.
    onDelete: () => deletePaymentMethod(id),
    done: __('Payment method deleted'),
    failed: __('The payment method couldn’t be deleted. Please try again.'),
  });

interface MethodValues {
  name: string;
}

const Fields = FormBinding.of<MethodValues>();

function PaymentMethodForm({ method, closeModal }: RoutedModalProps & { method?: PaymentMethod }) {
  const save = saveAndClose<MethodValues>({
    // Without a method the id is undefined, and `savePaymentMethod` then creates a new one.
    save: ({ name }) => savePaymentMethod(method?.id, name),
    done: __('Payment method saved'),
    close: closeModal,
  });
  // The delete handler closes the form only if the confirmation resolves to something truthy;
  // otherwise the form stays open with what was typed. `stored` is left undefined when adding,
  // because there is no saved record to read yet.
  return (
    <FormBinding
      initialValues={{ name: method?.name ?? '' }}
      stored={
        method && {
          // Reads the whole list again to get this one name. If the method has been deleted
          // meanwhile, the read throws `GONE` and returns no empty name.
          read: async () => ({ name: (await readPaymentMethod(method.id)).name }),
          tables: ['paymentTypes'],
        }
      }
      onSubmit={save}
    >
      <SettingsModalForm
        title={method ? __('Edit payment method ') : __('Add payment method')}
        width="medium"
        isEdit={Boolean(method)}
        onDelete={async () => method && (await confirmMethodDeletion(method)) && closeModal()}
        onClose={closeModal}
      >
        <Fields.TextField
          name="name"
          label={__('Name')}
          placeholder={__('e.g Mastercard')}
          maxLength={100}
          validate={formValidators.requiredText(__('This field is required'))}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

function EditPaymentMethod(modal: RoutedModalProps) {
  // Filtering before the lookup keeps built-in methods out of the form even when someone enters
  // the id of one in the address.
  const custom = useSelector(getAllPaymentMethodList).filter(isCustomMethod);
  const method = useOpenedRecord(
    custom.find(({ id }) => id === modal.match.params.paymentMethodId),
    modal.closeModal,
  );
  // Renders nothing while there is no record. The form takes its initial name from the method, so
  // it must not mount without one.
  return method && <PaymentMethodForm {...modal} method={method} />;
}

/**
 * Lists built-in methods as well as custom ones, since all of them have a place in the order at
 * checkout. It offers the same full list that the page shows.
 */
function OrderPaymentMethods({ closeModal }: RoutedModalProps) {
  return (
    <SettingsReorderModal
      entities={useSelector(getAllPaymentMethodList)}
      title={__('Payment methods order')}
      successMessage={__('Payment methods order updated')}
      renderItemContent={(method) => (
        <Flex alignItems="center" gap="150">
          <PaymentMethodThumbnail method={method} />
          <Text font="body-s-semibold" overflow="ellipsis">
            {paymentMethodLabel(method)}
          </Text>
        </Flex>
      )}
      reorderApiCall={movePaymentMethod}
      reloadApiCall={readPaymentMethodList}
      onSuccess={closeModal}
      onDismiss={closeModal}
    />
  );
}

export const AddPaymentMethodModal = createModalRoute(PaymentMethodForm, 'add');
/**
 * The third argument names the route parameter. It has to match `match.params.paymentMethodId` in
 * `EditPaymentMethod`, and the page passes the id as the first item of the array given to
 * `navigateTo`.
 */
export const EditPaymentMethodModal = createModalRoute(EditPaymentMethod, 'edit', 'paymentMethodId');
export const PaymentMethodsOrderModal = createModalRoute(OrderPaymentMethods, 'change-order');
