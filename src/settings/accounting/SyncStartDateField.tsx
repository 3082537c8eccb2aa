import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import type { AccountingValues } from './accountingSettings.ts';

const Fields = FormBinding.of<AccountingValues>();

const NAME = 'sync-start-date';
const DAYS_BACK = 31;

/** The first day that is sent to the service. The form holds the moment when that day begins. */
export function SyncStartDateField() {
  const moment = useSelector(providerSelectors.providerMoment);
  const { value, error, setValue } = Fields.useFormField('syncStartDate', {
    validate: formValidators.requiredText(__('Choose a day')),
  });
  const dayOf = (date: ReturnType<typeof moment>) => date.toPlainDate().toString();
  // The earliest day that began less than 31 days ago.
  const first = moment().subtract({ days: DAYS_BACK }).add({ days: 1 });
  return (
    <DateSelect
      id={NAME}
      qaType={NAME}
      label={__('Sync start date')}
      value={value ? dayOf(moment(value)) : ''}
      error={error}
      disableBeforeDate={dayOf(first)}
      onChange={(day) => setValue(moment(day).toInstant().toString())}
    />
  );
}
