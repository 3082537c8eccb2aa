/*
 * Form sections for the tip percentages and for what a tip is calculated on, shared by forms of
 * different shapes. A getKey function maps a setting's name to its path, so the same fields work
 * with settings at the top of a form or under "tipSettings". The sections hold no state: they read
 * the current list or calculation from the form context, and their limits follow from it on each
 * render. Typed percentages stay texts here and are merely trimmed to a plausible shape; the range
 * and duplicates are left to the form's validation.
 */
import { __ } from '#src/checkout/texts.ts';
import { MOST_TIP_PERCENTAGES } from '#src/checkout/wire.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import {
  KIND_LABELS,
  KINDS,
  PART_TEXTS,
  PARTS,
  type TipCalculation,
  type TipSettingsForm,
  type TipSettingsValues,
} from './tipSettingsValues.ts';

const Fields = FormBinding.of<TipSettingsForm>();

const column = css({ display: 'flex', flexDirection: 'column', gap: '200' });
/**
 * The field takes the remaining width and may shrink below its content's width thanks to the zero
 * minimum. The button keeps its own width and stays at the top if the field grows taller.
 */
const line = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'start',
  gap: '100',
});

interface FieldsProps {
  /** Converts the name of a setting to its path in the form. */
  getKey?: <Field extends string>(field: Field) => Field | `tipSettings.${Field}`;
  isDisabled?: boolean;
  showSectionTitle?: boolean;
}

const asItIs = <Field extends string>(field: Field) => field;
/**
 * Accepts a decimal comma and drops other characters, then keeps up to three digits and two
 * decimals: "12,345%" becomes "12.345" and then "12.34", and "1234" becomes "123". All parts of
 * the pattern are optional, so it matches any text and the result is never null. "150" passes, as
 * the range isn't checked here.
 */
const toPercentageText = (typed: string) =>
  /^\d{0,3}(\.\d{0,2})?/.exec(typed.replace(',', '.').replaceAll(/[^\d.]/g, ''))![0];

export function TipPercentageFields({ getKey = asItIs, isDisabled, showSectionTitle }: FieldsProps) {
  const key = getKey('percentageValues');
  const { values, setFieldValue } = Fields.useFormContext();
  // A missing list counts as empty, which leaves just the button for adding. Once there are
  // entries, the last remaining one can't be removed, and adding stops at MOST_TIP_PERCENTAGES.
  const list = (valueAt(values, key) ?? []) as TipSettingsValues['percentageValues'];
  return (
    <div className={column}>
      {showSectionTitle && <FormStructure.Subsection.Header title={__('Tip values')} />}
      {list.map((_, index) => {
        const name = __('Tip value %{number}', { number: index + 1 });
        // Keyed by position because the texts can repeat while being typed, and a key made from
        // the text would change with each keystroke, remounting the field and losing focus.
        return (
          <div key={index} className={line}>
            <Fields.NumberField
              name={`${key}.${index}`}
              label={name}
              isLabelHidden
              inputMode="decimal"
              isDisabled={isDisabled}
              normalize={toPercentageText}
              prefix={<NumberField.TextPrefix>%</NumberField.TextPrefix>}
            />
            <Button
              variant="tertiary"
              size="l"
              icon={TrashIcon}
              isLabelHidden
              isDisabled={isDisabled || list.length === 1}
              onAction={() => void setFieldValue(key, list.toSpliced(index, 1), true)}
            >
              {__('Remove %{name}', { name })}
            </Button>
          </div>
        );
      })}
      <Chip
        icon={PlusIcon}
        iconPosition="left"
        css={{ alignSelf: 'flex-start' }}
        isDisabled={isDisabled || list.length >= MOST_TIP_PERCENTAGES}
        onAction={() => void setFieldValue(key, [...list, ''], false)}
      >
        {__('Add tip value')}
      </Chip>
    </div>
  );
}

/**
 * One column on narrow screens, two equal ones from tablet width.
 */
const kinds = css({
  display: 'grid',
  gap: '150',
  tablet: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' },
});

export function TipCalculationFields({ getKey = asItIs, isDisabled, showSectionTitle }: FieldsProps) {
  const key = getKey('tipCalculation');
  // There is no fallback as there is for percentages: the form must contain a complete
  // calculation, or reading cartItems throws.
  const { cartItems } = valueAt(Fields.useFormContext().values, key) as TipCalculation;
  // If "product" is the one kind ticked, its checkbox is locked and the others stay open. Ticking
  // "service" brings the count to two and unlocks both.
  const counted = KINDS.filter((kind) => cartItems[kind]);
  return (
    <div className={column}>
      {showSectionTitle && <FormStructure.Subsection.Header title={__('Tip calculation')} />}
      <fieldset className={kinds} aria-label={__('Items included in the tip calculation')}>
        {KINDS.map((kind) => (
          <Fields.SingleCheckboxField
            key={kind}
            name={`${key}.cartItems.${kind}`}
            label={KIND_LABELS[kind]()}
            // At least one kind must count, since a percentage of nothing couldn't be offered.
            isDisabled={isDisabled || (counted.length === 1 && cartItems[kind])}
          />
        ))}
      </fieldset>
      {PARTS.map((part) => (
        <Fields.Select
          key={part}
          name={`${key}.${part}`}
          label={PART_TEXTS[part].label()}
          isDisabled={isDisabled}
        >
          {(['included', 'excluded'] as const).map((choice) => (
            <Fields.Select.Option key={choice} value={choice}>
              {PART_TEXTS[part][choice]()}
            </Fields.Select.Option>
          ))}
        </Fields.Select>
      ))}
    </div>
  );
}
