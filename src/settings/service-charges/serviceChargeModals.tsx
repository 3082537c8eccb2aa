/*
 * Connects the service charge form with the store and with the routes of its two modals. Both
 * routes end in the same editor: adding opens it without a charge, editing first finds the charge
 * by the id in the route. The editor converts the charge to form values and, on submitting,
 * converts them back before saving. The confirmation for deleting serves the editor and the list
 * page alike.
 */
import { useSelector } from 'react-redux';
import type { StoreState } from '#src/core/store/store.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import {
  deleteServiceCharge,
  readServiceCharge,
  saveServiceCharge,
  serviceChargeTemplateSelectors,
} from '#src/settings/shared/serviceChargeTemplates.ts';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ServiceChargeForm } from './ServiceChargeForm.tsx';
import type { ServiceChargeTemplate } from './ServiceChargeTemplate.ts';
import {
  type ServiceChargeValues,
  toServiceChargeAttributes,
  toRates,
  toServiceChargeValues,
} from './serviceChargeValues.ts';
import { useChargeRates } from './useChargeRates.ts';

/**
 * The outcome is returned to the caller: the editor awaits it and closes only if it is truthy.
 */
export const confirmChargeDeletion = ({ id, name }: ServiceChargeTemplate) =>
  confirmDeletion({
    title: __('Delete %{name}?', { name }),
    content: __('It will no longer be available at checkout. Past sales stay as they are.'),
    onDelete: () => deleteServiceCharge(id),
    done: __('Service charge deleted'),
    failed: __('The service charge couldn’t be deleted. Please try again.'),
  });

function ServiceChargeEditor({ charge, closeModal }: RoutedModalProps & { charge?: ServiceChargeTemplate }) {
  const textOf = useChargeRates();
  // Without a charge the id is undefined, which is how a new charge differs from a changed one
  // when it is saved.
  const save = saveAndClose<ServiceChargeValues>({
    save: (values) => saveServiceCharge(charge?.id, toServiceChargeAttributes(values)),
    done: __('Service charge saved'),
    close: closeModal,
  });
  return (
    <FormBinding
      initialValues={toServiceChargeValues(charge)}
      stored={
        charge && {
          // The fresh copy takes the same conversion as `initialValues`, so both have the same
          // shape.
          read: async () => toServiceChargeValues(await readServiceCharge(charge.id)),
          tables: ['serviceChargeTemplates'],
          // The type and the amounts depend on each other: the type FLAT_RATE beside the amounts
          // of a percentage charge would have no amount at all. For the description, `toRates`
          // first drops an amount that the type excludes, so it isn't mentioned.
          isWhole: (name) => name === 'rates',
          describe: (name, rates) =>
            name === 'rates'
              ? { label: __('Rate'), words: textOf(toRates(rates as ServiceChargeValues['rates'])) }
              : undefined,
        }
      }
      onSubmit={save}
    >
      <ServiceChargeForm
        isEdit={Boolean(charge)}
        onClose={closeModal}
        onDelete={async () => charge && (await confirmChargeDeletion(charge)) && closeModal()}
      />
    </FormBinding>
  );
}

function EditServiceCharge(modal: RoutedModalProps) {
  const stored = useSelector((state: StoreState) =>
    serviceChargeTemplateSelectors.getTemplateById(state, modal.match.params.serviceChargeId),
  );
  const charge = useOpenedRecord(stored, modal.closeModal);
  // Nothing is drawn without a record, since the editor would take a missing charge for a new one.
  return charge && <ServiceChargeEditor {...modal} charge={charge} />;
}

export const AddServiceChargeModal = createModalRoute(ServiceChargeEditor, 'add');
/**
 * The last argument has to match the parameter that `EditServiceCharge` reads from the route.
 */
export const EditServiceChargeModal = createModalRoute(EditServiceCharge, 'edit', 'serviceChargeId');
