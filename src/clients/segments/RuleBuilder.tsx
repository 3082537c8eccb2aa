/*
 * Edits segment rules as groups of conditions: conditions within a group are joined by And, groups
 * by Or. The builder holds no copy of the rules; each edit makes a new list of groups and hands it
 * to onChange, and the parent must pass it back as groups. Conditions are numbered from zero
 * across the groups, and that number links a row's data attribute, its spoken label and the focus
 * handling. Adding or removing goes through changeAndFocus, while edits inside a row call onChange
 * directly.
 */
import { Fragment, useRef } from 'react';
import { flushSync } from 'react-dom';
import { __ } from '#src/clients/texts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ConditionValue } from './ConditionValue.tsx';
import {
  type Metric,
  metricOf,
  newRuleGroup,
  type RuleCondition,
  type RuleGroup,
  validateCondition,
  withOperator,
} from './ruleGroups.ts';
import { attributeLabel, categoryLabel, operatorOf } from './ruleWords.ts';
import { useSegmentLayoutIsMobile } from './SegmentLayoutContext.ts';

const COLUMN = { display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' } as const;
const column = css(COLUMN);
const card = css(COLUMN, {
  padding: '200',
  borderRadius: 'l',
  border: '[1px solid {colors.border.neutralFaded}]',
});
const row = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'start',
  gap: '50',
});
const stacked = css(COLUMN, { gap: '100' });
/**
 * The first child, the attribute select, spans both columns; the comparison and the value share
 * the row below.
 */
const sideBySide = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  alignItems: 'start',
  gap: '100',
  '& > :first-child': { gridColumn: '1 / -1' },
});

interface ConditionRowProps {
  condition: RuleCondition;
  /**
   * Position across all groups, not within one. The label shows it plus one.
   */
  conditionIndex: number;
  metrics: readonly Metric[];
  showErrors: boolean;
  onChange: (condition: RuleCondition) => void;
  /**
   * Left out for the last remaining condition, which also hides its remove button.
   */
  onRemove?: () => void;
}

function ConditionRow({
  condition,
  conditionIndex,
  metrics,
  showErrors,
  onChange,
  onRemove,
}: ConditionRowProps) {
  const isMobile = useSegmentLayoutIsMobile();
  // A condition added as {} has no attribute yet. Until a metric is found, the row shows only the
  // attribute select.
  const metric = metricOf(metrics, condition.attributeId);
  // With showErrors off the condition isn't validated at all, so an unfinished row shows no
  // errors.
  const errors = showErrors ? validateCondition(condition, metric) : {};
  const number = conditionIndex + 1;

  // Builds a fresh condition instead of spreading the old one, so a value entered for the previous
  // attribute is not carried over to one it may not fit. The comparison starts at the metric's
  // first condition id.
  function chooseAttribute(attributeId: string) {
    const chosen = metricOf(metrics, attributeId);
    onChange({ categoryId: chosen?.categoryId, attributeId, operatorId: chosen?.conditionIds[0] });
  }

  // The Set keeps one entry per category in the order of first appearance, so the order of metrics
  // decides the order of the option groups and of the options within them.
  return (
    <fieldset
      className={row}
      aria-label={__('Condition %{number}', { number })}
      data-condition={conditionIndex}
    >
      <div className={isMobile ? stacked : sideBySide}>
        <Select
          label={__('Attribute')}
          isLabelHidden
          placeholder={__('Attribute')}
          value={condition.attributeId ?? ''}
          error={errors.attribute}
          onChange={({ target }) => chooseAttribute(target.value)}
        >
          {[...new Set(metrics.map(({ categoryId }) => categoryId))].map((category) => (
            <optgroup key={category} label={categoryLabel(category)}>
              {metrics
                .filter(({ categoryId }) => categoryId === category)
                .map(({ id }) => (
                  <Select.Option key={id} value={id}>
                    {attributeLabel(id)}
                  </Select.Option>
                ))}
            </optgroup>
          ))}
        </Select>
        {metric && (
          <>
            <Select
              label={__('Comparison')}
              isLabelHidden
              value={condition.operatorId}
              onChange={({ target }) => onChange(withOperator(condition, target.value))}
            >
              {metric.conditionIds.map((id) => (
                <Select.Option key={id} value={id}>
                  {operatorOf(id)?.label()}
                </Select.Option>
              ))}
            </Select>
            <ConditionValue
              condition={condition}
              conditionIndex={conditionIndex}
              metric={metric}
              errors={errors}
              onChange={(changes) => onChange({ ...condition, ...changes })}
            />
          </>
        )}
      </div>
      {onRemove && (
        <Button variant="tertiary" size="l" icon={TrashIcon} isLabelHidden onAction={onRemove}>
          {__('Remove condition %{number}', { number })}
        </Button>
      )}
    </fieldset>
  );
}

const Joint = ({ children }: { children: string }) => (
  <Text font="body-xs-semibold" color="neutralFaded">
    {children}
  </Text>
);

const AddButton = ({ onAction, children }: { onAction: () => void; children: string }) => (
  <div>
    <Button variant="secondary" size="s" shape="pill" icon={PlusIcon} iconPosition="left" onAction={onAction}>
      {children}
    </Button>
  </div>
);

export interface RuleBuilderProps {
  groups: readonly RuleGroup[];
  metrics: readonly Metric[];
  showErrors: boolean;
  onChange: (groups: readonly RuleGroup[]) => void;
}

export function RuleBuilder({ groups, metrics, showErrors, onChange }: RuleBuilderProps) {
  const frame = useRef<HTMLDivElement>(null);
  // Counts the conditions in the groups ahead of a place. With groups of 2 and 3 conditions, place
  // 0 gives 0, place 1 gives 2, and place 2 gives 5, the total.
  const countBefore = (place: number) =>
    groups.slice(0, place).flatMap(({ conditions }) => conditions).length;
  const total = countBefore(groups.length);

  /** Moves the focus to the new condition, or to the one beside a removed condition. */
  function changeAndFocus(next: readonly RuleGroup[], conditionIndex: number) {
    // The parent's update must reach the DOM before the next line searches it. With React's usual
    // batching a newly added row would not exist yet, and the focus would go nowhere.
    flushSync(() => onChange(next));
    // The first select in a row is its attribute. If no row has this index, the focus stays where
    // it is.
    frame.current?.querySelector<HTMLElement>(`[data-condition="${conditionIndex}"] select`)?.focus();
  }

  function groupCard({ id, conditions }: RuleGroup, place: number) {
    const first = countBefore(place);
    // Returns the full list of groups with this group's conditions replaced. A group left without
    // conditions is dropped, so removing its last condition removes the card too. Both with and
    // toSpliced copy the array, leaving the props untouched.
    const having = (next: readonly RuleCondition[]) =>
      next.length ? groups.with(place, { id, conditions: next }) : groups.toSpliced(place, 1);
    // The focus goes to the preceding condition, even in another group. If a group starts at 2 and
    // its first condition is removed, 2 + 0 - 1 focuses condition 1, the end of the group before.
    // Removing condition 0 would give -1, so it is held at 0, the condition that moves up.
    const remove = (index: number) =>
      changeAndFocus(having(conditions.toSpliced(index, 1)), Math.max(first + index - 1, 0));
    return (
      <fieldset className={card} aria-label={__('Rule group %{number}', { number: place + 1 })}>
        {conditions.map((condition, index) => (
          <Fragment key={index}>
            <Joint>{index ? __('And') : __('If')}</Joint>
            <ConditionRow
              condition={condition}
              metrics={metrics}
              showErrors={showErrors}
              conditionIndex={first + index}
              onChange={(next) => onChange(having(conditions.with(index, next)))}
              onRemove={total > 1 ? () => remove(index) : undefined}
            />
          </Fragment>
        ))}
        <AddButton onAction={() => changeAndFocus(having([...conditions, {}]), first + conditions.length)}>
          {__('Add condition')}
        </AddButton>
      </fieldset>
    );
  }

  // Groups are keyed by their id, so a card keeps its identity when a group before it is dropped.
  // A new group goes at the end, which makes the old total the index of its first condition.
  return (
    <div ref={frame} className={column}>
      {groups.map((group, place) => (
        <Fragment key={group.id}>
          {place > 0 && <Joint>{__('Or')}</Joint>}
          {groupCard(group, place)}
        </Fragment>
      ))}
      <AddButton onAction={() => changeAndFocus([...groups, newRuleGroup()], total)}>
        {__('Add rule group')}
      </AddButton>
      <Text font="body-xs-regular" color="neutralFaded">
        {__(
          'Numbers and totals only include appointments or sales that meet the other conditions in the same group.',
        )}
      </Text>
    </div>
  );
}
