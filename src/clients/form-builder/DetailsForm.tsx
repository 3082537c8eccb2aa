/*
 * Edits the details of a form, such as its name, when it is sent and for which services.
 * `toDetailsValues` shapes the stored details for the fields, and `fromDetailsValues` turns them
 * back for saving and for `reachesMore`. That comparison with the builder store decides whether
 * the checkbox about booked clients appears.
 */
import { ServicePickerField, type ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { CLIENT_GROUP_LABELS, FREQUENCY_LABELS, SENDING_LABELS } from '#src/clients/forms/formWords.ts';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { FORM_SENDING } from '#src/clients/wire.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormDetails } from './builderState.ts';
import { useBuilder } from './consultationFormBuilderStore.tsx';
import { reachesMore } from './reachesMore.ts';

const Fields = FormBinding.of<DetailsValues>();

/**
 * The service picker edits a single value, so the two stored service fields are folded into
 * `services`. `asksBooked` exists only while editing and is no part of the stored details.
 */
export type DetailsValues = Omit<FormDetails, 'allServicesIncluded' | 'serviceIds'> & {
  services: ServiceSelection;
  asksBooked: boolean;
};

/**
 * `asksBooked` starts as true, so clients with bookings are included unless the person unticks the
 * box. `packageIds` stays empty because the picker offers services only.
 */
export const toDetailsValues = ({
  allServicesIncluded: all,
  serviceIds,
  ...rest
}: FormDetails): DetailsValues => ({
  ...rest,
  services: { all, serviceIds, packageIds: [] },
  asksBooked: true,
});

/**
 * `asksBooked` is taken out by name, since it would otherwise end up in `rest` and in the details.
 */
export const fromDetailsValues = ({
  services,
  asksBooked: _unused,
  ...rest
}: DetailsValues): FormDetails => ({
  ...rest,
  allServicesIncluded: services.all,
  serviceIds: services.serviceIds,
});

/**
 * The labels are functions, called while rendering to get the text. The options keep the order of
 * the entries.
 */
const optionsOf = (labels: Record<string, () => string>) =>
  Object.entries(labels).map(([value, label]) => ({ value, label: label() }));

/**
 * Choosing all services is enough even with an empty list; `all: false` with no ids gives the
 * message.
 */
const needsService = ({ all, serviceIds }: ServiceSelection) =>
  all || serviceIds.length ? undefined : __('Select at least one service');

export function DetailsForm({ completedCount }: { completedCount: number }) {
  // Read during rendering, so the service fields and the checkbox come and go as the person
  // changes the values.
  const { values } = Fields.useFormContext();
  const { store } = useBuilder();
  return (
    <FormBinding.Form className={fieldColumn}>
      <FormBinding.FormError />
      {completedCount > 0 && (
        <Callout
          description={n__(
            '%{count} completed form will keep its original questions.',
            '%{count} completed forms will keep their original questions.',
            completedCount,
          )}
        />
      )}
      <Fields.TextField
        name="formName"
        label={__('Form name')}
        maxLength={100}
        validate={formValidators.required()}
      />
      <Fields.RadioMultipleField
        name="deliveryType"
        label={__('When to ask clients')}
        options={optionsOf(SENDING_LABELS)}
      />
      {values.deliveryType === FORM_SENDING.BEFORE_APPOINTMENT && (
        <>
          <ServicePickerField<DetailsValues>
            name="services"
            label={__('Services')}
            type="service"
            includeSelectAll
            validate={needsService}
          />
          <Fields.RadioMultipleField
            name="clientGroup"
            label={__('Who to ask')}
            options={optionsOf(CLIENT_GROUP_LABELS)}
          />
          <Fields.RadioMultipleField
            name="retentionPeriod"
            label={__('How often')}
            options={optionsOf(FREQUENCY_LABELS)}
          />
        </>
      )}
      <Fields.SwitchField name="signature" label={__('Require a signature')} />
      {reachesMore(store.details, fromDetailsValues(values)) && (
        <Fields.SingleCheckboxField
          name="asksBooked"
          label={__('Also ask clients who have already booked')}
        />
      )}
    </FormBinding.Form>
  );
}
