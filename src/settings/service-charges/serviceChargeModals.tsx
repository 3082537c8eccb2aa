import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { StoreState } from '#src/core/store/store.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import {
  deleteServiceCharge,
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
  toServiceChargeValues,
  trackChargeChanges,
} from './serviceChargeValues.ts';

export const confirmChargeDeletion = ({ id, name }: ServiceChargeTemplate) =>
  confirmDeletion({
    title: __('Delete %{name}?', { name }),
    content: __('The checkout will no longer offer it. Past sales stay as they are.'),
    onDelete: () => deleteServiceCharge(id),
    done: __('Service charge deleted'),
    failed: __('The service charge could not be deleted'),
  });

function ServiceChargeEditor({ charge, closeModal }: RoutedModalProps & { charge?: ServiceChargeTemplate }) {
  const [toSend] = useState(() => (charge ? trackChargeChanges(charge) : toServiceChargeAttributes));
  const save = saveAndClose<ServiceChargeValues>({
    save: (values) => saveServiceCharge(charge?.id, toSend(values)),
    done: __('Service charge saved'),
    close: closeModal,
  });
  return (
    <FormBinding initialValues={toServiceChargeValues(charge)} onSubmit={save}>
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
  return charge && <ServiceChargeEditor {...modal} charge={charge} />;
}

export const AddServiceChargeModal = createModalRoute(ServiceChargeEditor, 'add');
export const EditServiceChargeModal = createModalRoute(EditServiceCharge, 'edit', 'serviceChargeId');
