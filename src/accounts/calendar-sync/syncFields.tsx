/*
 * Supplies the fields and texts that calendar sync forms share, and the copying of an address.
 * DirectionField works with any form's values, while the other two fields expect the names
 * externalUrl and showsClientNames in the form around them. Each field brings its own validation,
 * so a form only has to place it.
 */
import { __ } from '#src/accounts/texts.ts';
import type { SyncDirection } from '#src/accounts/calendar-sync/wire.ts';
import { copyToClipboard } from '#src/core/files/copyToClipboard.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { noop } from '#src/core/values/checks.ts';
import { isHttpUrl } from '#src/core/values/isHttpUrl.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

const Fields = FormBinding.of<{ externalUrl: string; showsClientNames: boolean }>();

/**
 * The texts are looked up on each call, so they follow the language in use at that time.
 */
export const describeDirection = (direction: SyncDirection) =>
  ({
    export: { label: __('Export'), description: __('Appointments appear in the other calendar.') },
    import: { label: __('Import'), description: __('Events from the other calendar block time in Quorvel.') },
    both: {
      label: __('Two-way sync'),
      description: __('Appointments appear in the other calendar, and its events block time in Quorvel.'),
    },
  })[direction];

interface DirectionFieldProps<Values> {
  name: FieldName<Values>;
  directions: readonly SyncDirection[];
  /**
   * Left out, it counts as true and no direction is disabled.
   */
  mayImport?: boolean;
  isLabelHidden?: boolean;
}

export function DirectionField<Values>({
  directions,
  mayImport = true,
  ...field
}: DirectionFieldProps<Values>) {
  // DirectionFieldProps already checks the name against Values, so the binding itself can be
  // loose.
  const { RadioMultipleField } = FormBinding.of<Record<string, unknown>>();
  return (
    <RadioMultipleField
      {...field}
      label={__('Direction')}
      validate={formValidators.requiredText(__('Select a direction'))}
      options={directions.map((value) => ({
        value,
        ...describeDirection(value),
        ...(value !== 'export' &&
          !mayImport && { disabled: true, description: __('You need permission to block time.') }),
      }))}
    />
  );
}

/**
 * The webcal scheme is swapped for https only for this check, in any letter case; the form keeps
 * the text as typed. Spaces around the address are ignored, and useFinishSync trims them before
 * sending.
 */
export const isCalendarAddress = (text: string) => isHttpUrl(text.trim().replace(/^webcal:/i, 'https:'));

export const ExternalUrlField = () => (
  <Fields.TextField
    name="externalUrl"
    label={__('Calendar address')}
    description={__('You’ll find it in your calendar app’s sharing options, as an iCal or ICS link.')}
    inputMode="url"
    dir="ltr"
    autoComplete="off"
    validate={(text: string) =>
      isCalendarAddress(text) ? undefined : __('Enter an address that begins with https:// or webcal://')
    }
  />
);

export const ClientNamesField = () => (
  <Fields.SingleCheckboxField
    name="showsClientNames"
    label={__('Show client names')}
    description={__('Anyone with the calendar address will be able to see your clients’ names.')}
  />
);

/**
 * The final catch swallows the rejection once the outcome has been handled, so callers such as a
 * button's action may ignore the promise.
 */
export const copyAddress = (address: string) =>
  withOutcome(copyToClipboard(address), {
    done: __('Address copied'),
    failed: __('We couldn’t copy the address. Please select it and copy it yourself.'),
  }).catch(noop);
