/*
 * Turns a rule's values into fields and each edit back into a complete list of values. The rule's
 * type picks an editor from one table; several editors pass a field for a single value to
 * `Values`, which shows it once or, for a range, twice. The rule belongs to the caller: an edit
 * goes up through `onChange`, and the changed rule comes back as a prop.
 */
import type { ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/reports/texts.ts';
import type { FilterRuleType, RuleValue } from '#src/reports/wire.ts';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import type { AdvancedFilterRule, FilterOption } from './filterRules.ts';
import { OptionsPicker } from './OptionsPicker.tsx';

interface EditorProps {
  rule: AdvancedFilterRule;
  option: FilterOption;
  error?: string;
  onChange: (values: readonly RuleValue[]) => void;
}

interface ValueFieldProps {
  label: string;
  /**
   * Text for each kind of field, with an empty string for one that isn't filled in.
   */
  value: string;
  error?: string;
  onChange: (value: string) => void;
}

const pair = css({ display: 'grid', gridTemplateColumns: '[repeat(2, minmax(0, 1fr))]', gap: '100' });
/**
 * A missing value becomes an empty string, since `String(undefined)` would put the word
 * "undefined" into the field.
 */
const textAt = ({ values }: AdvancedFilterRule, index: number) => String(values[index] ?? '');

/** One field, or two for a range. */
function Values({
  rule,
  option,
  error,
  onChange,
  field: Field,
}: EditorProps & { field: ComponentType<ValueFieldProps> }) {
  const [first, second] = [textAt(rule, 0), textAt(rule, 1)];
  // In a range only the empty end is marked: with 5 as the start and no end, the error stands at
  // the second field alone. The text "0" counts as filled.
  const missing = (value: string) => (value ? undefined : error);
  // Sends a list of one, so no second value from an earlier range survives an edit.
  if (rule.operator !== 'is_between')
    return <Field label={option.label} value={first} error={error} onChange={(value) => onChange([value])} />;
  // Each end sends the other along, so the list keeps two entries in a fixed order, with an empty
  // string for an end that is still open.
  return (
    <div className={pair}>
      <Field
        label={__('%{name}: from', { name: option.label })}
        value={first}
        error={missing(first)}
        onChange={(value) => onChange([value, second])}
      />
      <Field
        label={__('%{name}: to', { name: option.label })}
        value={second}
        error={missing(second)}
        onChange={(value) => onChange([first, value])}
      />
    </div>
  );
}

const TextValue = ({ onChange, ...rest }: ValueFieldProps) => (
  <TextField isLabelHidden {...rest} onChange={({ target }) => onChange(target.value)} />
);

function NumberValue({ onChange, value, ...rest }: ValueFieldProps) {
  const input = useDecimalInput({ value, onChange, precision: 0, allowEmpty: true });
  return <NumberField isLabelHidden {...rest} {...input} />;
}

/** Rules have hours, as older links do. */
function DurationValue({ onChange, value, ...rest }: ValueFieldProps) {
  // The field shows whole minutes: 1.5 hours appear as 90, and a typed 45 goes back as 0.75.
  // Rounding hides the inexact fractions of hours, such as the 0.333… that 20 minutes become.
  const input = useDecimalInput({
    value: value && String(Math.round(Number(value) * 60)),
    // An empty string passes unchanged in both directions. Converted, it would become 0, and the
    // field could not be emptied.
    onChange: (minutes) => onChange(minutes && String(Number(minutes) / 60)),
    precision: 0,
    onlyPositive: true,
    allowEmpty: true,
  });
  return (
    <NumberField
      isLabelHidden
      suffix={<NumberField.TextSuffix>{__('min')}</NumberField.TextSuffix>}
      {...rest}
      {...input}
    />
  );
}

function CurrencyValue({ onChange, value, ...rest }: ValueFieldProps) {
  // Sets no precision, unlike numbers and durations, so the hook's own default applies. The symbol
  // is only shown; the rule's value holds the amount alone.
  const input = useDecimalInput({ value, onChange, allowEmpty: true });
  const symbol = useSelector(providerSelectors.getCurrencySymbol);
  return (
    <NumberField
      isLabelHidden
      prefix={<NumberField.TextPrefix>{symbol}</NumberField.TextPrefix>}
      {...rest}
      {...input}
    />
  );
}

const DayValue = (props: ValueFieldProps) => <DateSelect isLabelHidden {...props} />;

/**
 * A function, so that the names are looked up when the editor renders and not when the module
 * loads. Rules store the keys, not the names.
 */
const getUnits = () => ({
  days: __('days'),
  weeks: __('weeks'),
  months: __('months'),
  years: __('years'),
});

function DateEditor(props: EditorProps) {
  const { rule, option, error, onChange } = props;
  // This operator takes an amount and a unit, such as "3" and "weeks". The others take one day, or
  // two for a range.
  if (rule.operator !== 'is_in_the_last') return <Values {...props} field={DayValue} />;
  // The position tells the two apart, so each field sends both. Only digits of the amount are
  // kept: "1a2" becomes "12". An amount of 0 still counts as missing, just like an empty one.
  const [amount, unit] = [textAt(rule, 0), textAt(rule, 1)];
  return (
    <div className={pair}>
      <NumberField
        isLabelHidden
        inputMode="numeric"
        label={__('%{name}: how many', { name: option.label })}
        value={amount}
        error={Number(amount) > 0 ? undefined : error}
        onChange={({ target }) => onChange([target.value.replace(/\D/g, ''), unit])}
      />
      <Select
        isLabelHidden
        label={__('%{name}: days, weeks, months or years', { name: option.label })}
        placeholder={__('Select...')}
        value={unit}
        error={unit ? undefined : error}
        onChange={({ target }) => onChange([amount, target.value])}
      >
        {Object.entries(getUnits()).map(([key, name]) => (
          <Select.Option key={key} value={key}>
            {name}
          </Select.Option>
        ))}
      </Select>
    </div>
  );
}

/**
 * Sends the text "true" or "false", not a boolean. A boolean in the rule still selects the right
 * entry, since `textAt` turns it into the same text.
 */
const BooleanEditor = ({ rule, option, onChange }: EditorProps) => (
  <Select
    isLabelHidden
    label={option.label}
    value={textAt(rule, 0)}
    onChange={({ target }) => onChange([target.value])}
  >
    <Select.Option value="true">{__('Yes')}</Select.Option>
    <Select.Option value="false">{__('No')}</Select.Option>
  </Select>
);

/**
 * The picker compares ids strictly, so values become text first: the number 12 selects the option
 * with the id "12".
 */
const SelectEditor = ({ rule, option, error, onChange }: EditorProps) => (
  <OptionsPicker
    isLabelHidden
    label={option.label}
    options={option.options}
    entityType={option.entityType}
    selected={rule.values.map(String)}
    error={error}
    onChange={onChange}
  />
);

/**
 * A component of its own, so that the employees are read only for entity rules and not for each
 * plain select. The picker doesn't wait for them.
 */
function EntityEditor(props: EditorProps) {
  useLoadOnMount(() => readEmployeeList());
  return <SelectEditor {...props} />;
}

/**
 * The record's type demands an editor for each rule type, so a new one doesn't compile without an
 * entry. The arrow functions have to stay outside any render: created anew each time, they would
 * be new components to React, and a field would lose its focus at each keystroke.
 */
const EDITORS: Record<FilterRuleType, ComponentType<EditorProps>> = {
  boolean: BooleanEditor,
  string: (props) => <Values {...props} field={TextValue} />,
  // Durations have no rule type of their own; the option's `isDuration` alone decides whether a
  // number is edited in minutes.
  number: (props) => <Values {...props} field={props.option.isDuration ? DurationValue : NumberValue} />,
  currency: (props) => <Values {...props} field={CurrencyValue} />,
  select: SelectEditor,
  date: DateEditor,
  entity: EntityEditor,
};

/** The fields for a rule's values, depending on its type. */
export function RuleValueEditor(props: EditorProps) {
  const Editor = EDITORS[props.rule.type];
  return <Editor {...props} />;
}
