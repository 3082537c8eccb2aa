/*
 * Shows the stored corrections of a pay run amount and the fields for adding one. A row only
 * displays its correction and reports a click on its button; whether it counts as deleted is
 * decided by the parent. The fields write straight into the surrounding form, with the amount
 * under the kind of compensation and the note under the same kind in notes, so they must be
 * rendered inside that form's binding.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { focusFirstField } from '#src/core/browser/focusFirstField.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { __ } from '#src/team/texts.ts';
import type { CompensationType } from '#src/team/wire.ts';
import { isNonZeroAmount, type PayrunAdjustmentValues } from './adjustments.ts';
import type { PayRunAmount } from './payRuns.ts';
import { formatPayrunPeriod } from './payWords.ts';

const Fields = FormBinding.of<PayrunAdjustmentValues>();

/**
 * Strikes through only the element marked data-amount, so the title and note of a deleted
 * correction stay readable. Removing that attribute from the amount would silently lose the line.
 */
const row = recipe({
  base: { display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: '200' },
  variants: { isDeleted: { true: { '& [data-amount]': { textDecorationLine: 'line-through' } } } },
});
/**
 * The zero minimum width lets this column shrink below the width of its content, so a long note
 * wraps and doesn't push the amount out of the row.
 */
const words = css({ display: 'grid', minWidth: '0' });
const end = css({ display: 'flex', alignItems: 'center', gap: '100' });
const fields = css({ display: 'grid', gap: '200' });

interface AdjustmentRowProps {
  adjustment: PayRunAmount['adjustments'][number];
  /**
   * Changes the look and turns the button into "Undo"; the row stays visible, so the deletion can
   * be taken back.
   */
  isDeleted: boolean;
  /** Missing if the correction can no longer be removed. */
  onToggle?: () => void;
}

/** A correction that is stored. */
export function AdjustmentRow({ adjustment, isDeleted, onToggle }: AdjustmentRowProps) {
  const { money } = useBusinessFormats();
  // A note takes precedence over the date of a carried-over correction. Without a note, that one
  // date is passed as both start and end of a period; with neither, the second line is left out.
  const { amount, note, carriedFrom } = adjustment;
  // The sign is removed here because the text below puts its own in front: "-12.50" is formatted
  // as 12.50 and shown after "- ". An amount of zero gets the plus sign.
  const price = money(amount.replace('-', ''));
  return (
    <div className={row({ isDeleted })}>
      <div className={words}>
        <Text>{carriedFrom ? __('Carried over from an earlier period') : __('Adjustment')}</Text>
        {(note || carriedFrom) && (
          <Text font="body-xs-regular" color="neutralFaded" overflow="break">
            {note || formatPayrunPeriod(carriedFrom, carriedFrom)}
          </Text>
        )}
      </div>
      <div className={end}>
        <Text data-amount tabularDigits color={Number(amount) < 0 ? 'danger' : 'neutral'}>
          {Number(amount) < 0 ? __('- %{amount}', { amount: price }) : __('+ %{amount}', { amount: price })}
        </Text>
        {onToggle && (
          <Button variant="tertiary" size="s" onAction={onToggle}>
            {isDeleted ? __('Undo') : __('Delete')}
          </Button>
        )}
      </div>
    </div>
  );
}

const OPTIONS = () => [
  { value: 'ADD', label: __('Add') },
  { value: 'SUBTRACT', label: __('Deduct') },
];

/** A form for a new correction, hidden until it is needed. */
export function AdjustmentFields({ kind }: { kind: CompensationType }) {
  const { values } = Fields.useFormContext();
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  // Set by the button and never reset here, so the fields stay open once they have been asked for.
  const [isAdded, setAdded] = useState(false);
  // Determined once, when the component mounts. If it followed the form, clearing an existing
  // amount in order to retype it would hide the fields in the middle of typing. A kind without an
  // entry counts as an empty amount.
  const [hasAmount] = useState(() => isNonZeroAmount(values[kind]?.number ?? ''));
  if (!hasAmount && !isAdded)
    return (
      <Button variant="secondary" isFull icon={PlusIcon} iconPosition="left" onAction={() => setAdded(true)}>
        {__('Add adjustment')}
      </Button>
    );
  // The first field is focused only if the user has just opened the fields with the button. When
  // they are open from the start because of an existing amount, the focus stays where it is.
  return (
    <div ref={isAdded ? focusFirstField : undefined} className={fields}>
      <Fields.NumberFieldWithSegmentedControl
        name={kind}
        label={__('Adjustment')}
        options={OPTIONS()}
        prefix={<NumberField.TextPrefix>{currencySymbol}</NumberField.TextPrefix>}
        onlyPositive
        allowEmpty
      />
      <Fields.TextArea name={`notes.${kind}`} label={__('Note')} maxLength={500} />
    </div>
  );
}
