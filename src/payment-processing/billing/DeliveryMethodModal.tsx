/*
 * Asks in a modal form whether tax forms should come electronically or on paper. The starting
 * values are worked out from the preselected entity and the earlier consents, and FormBinding
 * hands the final ones to save. The storing itself is left to the caller's onSaveDeliveryMethod,
 * which saveAndClose joins with the success text and the closing of the modal.
 */
import { __ } from '#src/payment-processing/texts.ts';
import { getBilledEntityName, type LegalEntity } from '#src/settings/shared/legalEntities.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

type DeliveryMethod = 'digital' | 'paper';
const DEFAULT_DELIVERY_METHOD: DeliveryMethod = 'digital';

interface Delivery {
  /**
   * Can be changed only if there are two or more entities, as the select is hidden otherwise. The
   * id from the initial values is then submitted as it is.
   */
  legalEntityId: string;
  deliveryMethod: DeliveryMethod;
}

const Fields = FormBinding.of<Delivery>();

interface DeliveryMethodModalProps {
  legalEntities: readonly LegalEntity[];
  preSelectedAccountHolderId?: string;
  /** The legal entities that have already chosen, and what they chose. */
  consents: readonly { id: string; agreedToElectronic: boolean }[];
  onSaveDeliveryMethod: (delivery: Delivery) => Promise<unknown>;
  /** Called whether or not it was saved. */
  onClose: () => void;
}

/** How the tax forms of a legal entity come. */
export function DeliveryMethodModal({
  legalEntities,
  preSelectedAccountHolderId,
  consents,
  onSaveDeliveryMethod,
  onClose,
}: DeliveryMethodModalProps) {
  const legalEntityId = preSelectedAccountHolderId ?? legalEntities[0]?.id;
  // With neither a preselected entity nor any in the list there is nobody to choose for, so no
  // modal appears.
  if (!legalEntityId) return null;
  const known = consents.find(({ id }) => id === legalEntityId);
  // Paper is preselected only after a recorded refusal. A consent with agreedToElectronic false
  // gives paper; one with true, or no consent at all, gives the default.
  const deliveryMethod = known && !known.agreedToElectronic ? 'paper' : DEFAULT_DELIVERY_METHOD;
  const save = saveAndClose<Delivery>({
    save: onSaveDeliveryMethod,
    done: __('Saved. Your choice will apply to your next tax forms.'),
    close: onClose,
  });
  return (
    <FormBinding initialValues={{ legalEntityId, deliveryMethod }} onSubmit={save}>
      <SettingsModalForm title={__('Tax form delivery')} width="medium" isEdit onClose={onClose}>
        {legalEntities.length > 1 && (
          <Fields.Select name="legalEntityId" label={__('Legal entity')}>
            {legalEntities.map((entity) => (
              <Fields.Select.Option key={entity.id} value={entity.id}>
                {getBilledEntityName(entity)}
              </Fields.Select.Option>
            ))}
          </Fields.Select>
        )}
        <Fields.RadioMultipleField
          name="deliveryMethod"
          label={__('How would you like to receive your tax forms?')}
          options={[
            {
              value: 'digital',
              label: __('Electronically'),
              description: __('Available right away and saved in your account'),
            },
            { value: 'paper', label: __('On paper'), description: __('By mail, to your registered address') },
          ]}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}
