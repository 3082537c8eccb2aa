/*
 * Picks and renders the inputs for the value of one segment rule. The operator is looked at first:
 * it tells whether a list, a period, one value, two values or nothing is needed, and after that
 * the metric's type picks between date, text and number. Lists go through ListValue, which chooses
 * a picker by the kind of thing listed. Nothing is kept in state here; the inputs show the
 * condition they are given and report changes through onChange.
 */
import { useSelector } from 'react-redux';
import { tightColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { SEGMENT_PERIOD_MAX } from '#src/clients/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { MultiSelectPopover } from '#src/shared-ui/option-pickers/MultiSelectPopover.tsx';
import { TeamMembersSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { LocationsSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { ItemsField } from './ItemsField.tsx';
import { RuleAttributeImage } from './RuleAttributeImage.tsx';
import {
  asRuleEntityType,
  type ConditionErrors,
  type Metric,
  type RuleCondition,
  toggled,
} from './ruleGroups.ts';
import { RuleDateValueInput, RuleNumberValueInput, RuleTextValueInput } from './ruleValueInputs.tsx';
import { attributeLabel, countLabel, operatorOf, optionLabel } from './ruleWords.ts';

interface ConditionValueProps {
  condition: RuleCondition;
  /** The index of the condition across all groups. */
  conditionIndex: number;
  metric: Metric;
  /**
   * Looked up by the same keys as the inputs, value and value2. A list shows its error under
   * value.
   */
  errors: ConditionErrors;
  /**
   * Gets only the keys that changed, such as { value2: '10' }, and not the whole condition.
   */
  onChange: (changes: RuleCondition) => void;
}

/** The names of the chosen options, or their number if some names are unknown. */
function describeValues({ id, options }: Metric, values: readonly string[]) {
  const chosen = options.filter((option) => values.includes(option.id));
  return chosen.length === values.length
    ? chosen.map((option) => optionLabel(id, option)).join(comma())
    : countLabel(values.length);
}

function ListValue({ condition: { values = [] }, metric, errors, onChange }: ConditionValueProps) {
  const field = { label: attributeLabel(metric.id) ?? '', isLabelHidden: true, error: errors.value };
  const summary = describeValues(metric, values);
  // Entity types known to asRuleEntityType are chosen through ItemsField; the other metrics choose
  // among their own options below.
  const kind = asRuleEntityType(metric.entityType);
  if (kind)
    return (
      <ItemsField
        {...field}
        kind={kind}
        summary={summary}
        selection={{ allSelected: false, ids: values }}
        onApply={({ ids }) => onChange({ values: ids })}
      />
    );

  // Deleted options can't be unselected, so they are dropped with the first change.
  const known = values.filter((id) => metric.options.some((option) => option.id === id));
  // The summary still counts the stored values while changes start from the known ones. With "a"
  // and a deleted "x" stored, the text tells 2, and ticking "b" then stores "a" and "b".
  const choice = { ...field, value: known, onChange: (ids: string[]) => onChange({ values: ids }) };
  // The first option's image stands for the whole list. Without options the type is undefined,
  // which leads to the general popover and its message that there is nothing to choose.
  const type = metric.options[0]?.image?.type;
  if (type === 'EMPLOYEE') return <TeamMembersSelect {...choice} people={metric.options} />;
  if (type === 'LOCATION') return <LocationsSelect {...choice} locations={metric.options} />;
  return (
    <MultiSelectPopover
      {...field}
      placeholder={__('Value')}
      selectedText={summary}
      popoverWidth={300}
      popoverMaxHeight={360}
    >
      {metric.options.map((option) => (
        <MultiSelectPopover.Item
          key={option.id}
          value={option.id}
          title={optionLabel(metric.id, option)}
          prefix={option.image && <RuleAttributeImage image={option.image} label={option.name} />}
          isChecked={values.includes(option.id)}
          onAction={(id) => onChange({ values: toggled(known, id) })}
        />
      ))}
      {!metric.options.length && (
        <Text as="li" color="neutralFaded" css={{ padding: '150' }}>
          {__('There’s nothing to choose from yet.')}
        </Text>
      )}
    </MultiSelectPopover>
  );
}

/** The one or two inputs that a condition's operator needs. */
export function ConditionValue(props: ConditionValueProps) {
  const { condition, conditionIndex, metric, errors, onChange } = props;
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  // An operator that isn't found leaves this undefined, which gives one input chosen by the
  // metric's type.
  const takes = operatorOf(condition.operatorId)?.takes;
  if (takes === 'list') return <ListValue {...props} />;

  // Builds either end of a range, or the sole input. The key serves for reading the value, finding
  // its error and reporting the change, so the two ends can't mix. Only the second end gets the
  // "Up to" label.
  function input(key: 'value' | 'value2') {
    const isEnd = key === 'value2';
    const field = {
      value: condition[key],
      error: errors[key],
      onValueChange: (value?: string) => onChange({ [key]: value }),
      ...(isEnd && { label: __('Up to') }),
    };
    // Has to come before the metric's type, since a date metric compared by a number of days or
    // months needs a number and not a date. maxLength limits the digits, not the value: were the
    // maximum 365, three digits would be allowed and 999 could still be typed.
    if (takes === 'days' || takes === 'months')
      return <RuleNumberValueInput {...field} maxLength={String(SEGMENT_PERIOD_MAX).length} />;
    // The suffix tells the two dates of a range apart: for condition 3 they are 3 and "3-end".
    if (metric.type === 'DATE')
      return (
        <RuleDateValueInput {...field} conditionIndex={isEnd ? `${conditionIndex}-end` : conditionIndex} />
      );
    if (metric.type === 'TEXT') return <RuleTextValueInput {...field} />;
    // Whatever is neither a date nor text ends up here as a number, and only CURRENCY is formatted
    // as money.
    return (
      <RuleNumberValueInput
        {...field}
        numericFormat={metric.type === 'CURRENCY' ? 'currency' : 'count'}
        currencySymbol={currencySymbol}
      />
    );
  }

  // The second input appears for a range alone. An operator that takes nothing leaves the column
  // empty.
  return (
    <div className={tightColumn}>
      {takes !== 'nothing' && input('value')}
      {takes === 'range' && input('value2')}
    </div>
  );
}
