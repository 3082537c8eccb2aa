/*
 * Edits a draft of a report's filter rules in a modal. The draft starts from the given set and is
 * replaced, not mutated, at each change, so closing the panel discards it. A row holds no state:
 * it passes a whole changed rule up, and the panel puts that in the old one's place. Applying
 * hands the complete set to the caller once each rule is finished; until then it marks the gaps
 * and moves the focus to one of them.
 */
import { useRef, useState } from 'react';
import { ArrowsInLineHorizontalIcon } from '#src/design-icons/ArrowsInLineHorizontalIcon.tsx';
import { EqualIcon } from '#src/design-icons/EqualIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { SortableArea } from '#src/design-system/sortable/SortableArea.tsx';
import { DragHandle, SortableItem } from '#src/design-system/sortable/SortableItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/reports/texts.ts';
import {
  type AdvancedFilterRule,
  type AdvancedFilterSet,
  type FilterOption,
  getFilterRuleOperators,
  getOperatorLabel,
  isFinished,
  makeRule,
  needsNoValue,
  withOperator,
} from './filterRules.ts';
import { RuleValueEditor } from './RuleValueEditor.tsx';

const row = css({
  display: 'grid',
  gridTemplateColumns: '[auto minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '100',
  padding: '100',
  marginBlockEnd: '100',
  border: '1px solid var(--color-border-neutral-faded)',
});
/**
 * On a phone the condition takes the full width below the handle, the name and the bin. From the
 * tablet size on it starts under the name, with operator and value side by side.
 */
const condition = css({
  gridColumn: '1 / -1',
  display: 'grid',
  gap: '100',
  alignItems: 'start',
  tablet: { gridColumn: '2', gridTemplateColumns: '[minmax(0, 2fr) minmax(0, 3fr)]' },
});

/**
 * An operator without an entry here has no icon: the lookup gives undefined, and the select leaves
 * its prefix out.
 */
const CONDITION_ICONS: Record<string, DesignIconComponent> = {
  is_equal_to: EqualIcon,
  is_between: ArrowsInLineHorizontalIcon,
};

interface RuleRowProps {
  rule: AdvancedFilterRule;
  option: FilterOption;
  /**
   * Set after a refused attempt to apply, so that a fresh rule shows no error while it is first
   * filled in.
   */
  isMarked: boolean;
  onChange: (rule: AdvancedFilterRule) => void;
  onDelete: () => void;
}

/**
 * Sends a new operator through `withOperator`, because the values may have to change with it,
 * whereas a new value replaces `values` alone. Operators that need no value show no editor.
 */
function RuleRow({ rule, option, isMarked, onChange, onDelete }: RuleRowProps) {
  const { label, type } = option;
  const icon = CONDITION_ICONS[rule.operator];
  return (
    <SortableItem id={rule.id} className={row}>
      <DragHandle name={label} />
      <Text font="body-s-semibold">{label}</Text>
      <Button variant="tertiary" size="s" icon={TrashIcon} isLabelHidden onAction={onDelete}>
        {__('Remove rule: %{name}', { name: label })}
      </Button>
      <div className={condition}>
        <Select
          label={__('Condition for %{name}', { name: label })}
          isLabelHidden
          prefix={icon && <Select.IconPrefix icon={icon} iconColor="neutralFaded" />}
          value={rule.operator}
          onChange={({ target }) => onChange(withOperator(rule, target.value))}
        >
          {getFilterRuleOperators(type).map((operator) => (
            <Select.Option key={operator} value={operator}>
              {getOperatorLabel(operator)}
            </Select.Option>
          ))}
        </Select>
        {!needsNoValue(rule.operator) && (
          <RuleValueEditor
            rule={rule}
            option={option}
            error={isMarked && !isFinished(rule) ? __('Enter a value') : undefined}
            onChange={(values) => onChange({ ...rule, values })}
          />
        )}
      </div>
    </SortableItem>
  );
}

interface AdvancedFiltersPanelProps {
  options: readonly FilterOption[];
  /**
   * Also carries the parts of the set that the panel doesn't edit but has to pass on.
   */
  initialValues: AdvancedFilterSet;
  onApply: (set: AdvancedFilterSet) => Promise<unknown>;
  /**
   * Called by Cancel and by the modal's own closing. Applying doesn't call it, so the owner has to
   * close the panel after a success.
   */
  onClose: () => void;
}

/** The rules in their order, to add, change, move and remove. */
export default function AdvancedFiltersPanel({
  options,
  initialValues,
  onApply,
  onClose,
}: AdvancedFiltersPanelProps) {
  // Takes `initialValues` on the first render only. A later change of that prop doesn't reach the
  // draft, so another set needs a newly mounted panel.
  const [rules, setRules] = useState(initialValues.rules);
  // Stays true once set: after one refused attempt, rules that are added later show their gaps at
  // once.
  const [isMarked, setIsMarked] = useState(false);
  const listRef = useRef<HTMLDivElement>(null);
  // Rules refer to an option by its `value`. The result is undefined if the options don't contain
  // it, so callers have to allow for that.
  const optionOf = (filterId: string) => options.find(({ value }) => value === filterId);
  const labelOf = (id: string) => optionOf(rules.find((rule) => rule.id === id)?.filterId ?? '')?.label ?? '';

  // An empty list passes the check, since `every` is true for it. Removing the last rule and
  // applying is therefore a valid way to hand over a set without rules.
  async function apply() {
    if (rules.every(isFinished)) return onApply({ ...initialValues, rules });
    setIsMarked(true);
    // The error marks appear only with the next render, so the search waits for the coming frame.
    // The selector takes the first element in document order that is flagged as invalid or
    // described by an element whose id ends in `status-message`.
    requestAnimationFrame(() =>
      listRef.current
        ?.querySelector<HTMLElement>('[aria-invalid=true], [aria-describedby$=status-message]')
        ?.focus(),
    );
  }

  // Sorting reports only ids, so each is looked up in the draft: the ids c, a, b turn the rules a,
  // b, c into that order. This needs ids that are unique within the draft. The menu's keys are the
  // options' values, which lets `optionOf` find the pick; a new rule goes to the end, and one
  // option may serve several rules.
  return (
    <Modal isOpen title={__('Advanced filters')} size="wide" onClose={onClose}>
      <Modal.Header description={__('The report will only include results that match all of these rules.')} />
      <Modal.Body>
        <Modal.Body.Section>
          <div ref={listRef}>
            {!rules.length && <EmptyState about="notFound" isWhole header={__('No rules yet')} />}
            <SortableArea
              layout="list"
              ids={rules.map(({ id }) => id)}
              getLabel={labelOf}
              onReorder={(ids) => setRules(ids.map((id) => rules.find((rule) => rule.id === id)!))}
            >
              {rules.map((rule) => {
                const option = optionOf(rule.filterId);
                // Rows find their rule by identity, not by id. With rules A, B and C, a change of
                // B gives A, the new B and C, so the order is kept.
                return (
                  option && (
                    <RuleRow
                      key={rule.id}
                      rule={rule}
                      option={option}
                      isMarked={isMarked}
                      onChange={(next) => setRules(rules.map((one) => (one === rule ? next : one)))}
                      onDelete={() => setRules(rules.filter((one) => one !== rule))}
                    />
                  )
                );
              })}
            </SortableArea>
          </div>
          <Dropdown
            placement="bottom start"
            onAction={(key) => setRules([...rules, makeRule(optionOf(String(key))!)])}
            triggerComponent={(ref, props) => (
              <Button
                {...props}
                ref={ref}
                variant="secondary"
                icon={PlusIcon}
                iconPosition="left"
                css={{ marginBlockStart: '200' }}
              >
                {__('Add rule')}
              </Button>
            )}
          >
            {options.map(({ value, label }) => (
              <Dropdown.Item key={value} textValue={label}>
                <DropdownItems.Inline title={label} />
              </Dropdown.Item>
            ))}
          </Dropdown>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" onAction={onClose}>
          {__('Cancel')}
        </Button>
        <Button size="l" onAction={apply}>
          {__('Apply')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}
