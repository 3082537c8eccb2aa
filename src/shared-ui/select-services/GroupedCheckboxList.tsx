/*
 * Draws grouped options as checkboxes and turns a press on an option or a title into a new
 * selection. The selection belongs to the caller: it comes in as `value`, `boxFor` derives the
 * state of the boxes from it, and a press hands a complete new array to `onChange`. Short lists
 * become fieldsets, while long ones are flattened into titles and options for `WindowedRows`. Both
 * forms share `renderTitle` and `renderRow`, so their boxes behave alike.
 */
import { type ChangeEvent, type ReactNode, useId } from 'react';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import type { GroupedOption, OptionGroup } from './groupedSelectOptions.ts';

const row = recipe({
  base: {
    position: 'relative',
    display: 'flex',
    alignItems: 'center',
    gap: '150',
    minHeight: '600',
    paddingBlock: '100',
    paddingInline: '150',
    marginInline: '-150',
    borderRadius: 'm',
  },
  variants: { isActive: { true: { _hover: { background: 'background.shade-100' } } } },
});
// The input covers the nearest positioned box, which is then the whole row.
const COVERING = { position: 'static', flex: 'none' } as const;

interface CheckboxRowProps {
  label: string;
  name?: string;
  isChecked: boolean;
  isIndeterminate?: boolean;
  isDisabled?: boolean;
  onChange: (event: ChangeEvent<HTMLInputElement>) => void;
  qaType?: string;
  checkboxQaType?: string;
  children: ReactNode;
}

/** A checkbox with its description; a press anywhere in the row toggles it. */
export const CheckboxRow = ({ qaType, checkboxQaType, label, children, ...checkbox }: CheckboxRowProps) => (
  <div className={row({ isActive: !checkbox.isDisabled })} {...getQaProps(qaType)}>
    <Checkbox {...checkbox} aria-label={label} isLabelHidden qaType={checkboxQaType} css={COVERING} />
    {children}
  </div>
);

/**
 * Counts titles as well as options: 4 groups with 96 options make 100 rows and are still drawn as
 * fieldsets, and one more option switches to the windowed list.
 */
const MOST_ROWS_IN_GROUPS = 100;

const section = css({
  minWidth: '0',
  paddingBlock: '100',
  borderBlockStart: '[1px solid {colors.border.neutralFaded}]',
});

interface GroupedCheckboxListProps<Option extends GroupedOption> {
  name?: string;
  groups: readonly OptionGroup<Option>[];
  /** May contain values that aren't in any visible group; they are kept. */
  value: readonly string[];
  onChange: (value: string[]) => void;
  maxItemsSelected?: number;
  groupTitleType?: string;
  /** The content beside an option's checkbox; by default its name. */
  renderOption?: (option: Option) => ReactNode;
}

/** Options below their groups' titles, to select one by one or a group at a time. */
export function GroupedCheckboxList<Option extends GroupedOption>({
  name,
  groups,
  value,
  onChange,
  maxItemsSelected = Infinity,
  groupTitleType = 'typeface-title-15',
  renderOption = (option) => <Text font="body-s-regular">{option.name}</Text>,
}: GroupedCheckboxListProps<Option>) {
  const id = useId();
  // The set makes lookups quick and counts a duplicate in `value` once towards the maximum.
  const selected = new Set(value);
  const missingOf = (values: string[]) => values.filter((one) => !selected.has(one));

  // Serves a single option and a whole group alike. With a maximum of 5 and 4 selected, a group of
  // 3 that has 1 selected misses 2; 4 + 2 is over the maximum, so its box is indeterminate but
  // stays enabled, and a press removes the 1. If none of the 3 were selected, the box would be
  // disabled.
  function boxFor(values: string[]) {
    const missing = missingOf(values);
    const hasRoom = selected.size + missing.length <= maxItemsSelected;
    const hasSome = missing.length < values.length;
    return {
      isChecked: missing.length === 0,
      isIndeterminate: hasSome && missing.length > 0,
      isDisabled: !hasRoom && !hasSome,
      // Adds what is missing if there is room, and otherwise removes these values. Either way the
      // result is a new array, and selected values outside the group stay in it.
      onChange: () =>
        onChange(
          missing.length && hasRoom ? [...value, ...missing] : value.filter((one) => !values.includes(one)),
        ),
    };
  }

  // `titleId` is passed only in the fieldset form, where `aria-labelledby` refers to it.
  function renderTitle({ label, values, unselectableGroup }: OptionGroup<Option>, titleId?: string) {
    const title = (
      <>
        <LegacyText id={titleId} type={groupTitleType} withWordBreak>
          {label}
        </LegacyText>
        <Badge emphasis="low" value={values.length} />
      </>
    );
    // An empty group must not reach `boxFor`: nothing would be missing, so its box would appear
    // checked. Without `isActive` the row has no hover colour either, as there is nothing to
    // press.
    if (unselectableGroup || !values.length) return <div className={row()}>{title}</div>;
    return (
      <CheckboxRow label={label} {...boxFor(values.map((option) => option.value))}>
        {title}
      </CheckboxRow>
    );
  }

  const renderRow = (option: Option) => (
    <CheckboxRow key={option.value} name={name} label={option.name} {...boxFor([option.value])}>
      {renderOption(option)}
    </CheckboxRow>
  );
  // The first value tells groups with the same label apart; an empty group gets a key ending in
  // `undefined`.
  const keyOf = ({ label, values }: OptionGroup<Option>) => `${label}-${values[0]?.value}`;

  // A group that is only partly rendered can't be a fieldset.
  const rows = groups.flatMap((group) => [group, ...group.values]);
  // A title and an option are told apart by the property `values`, so an option type must not have
  // one of that name. The height of 52 is just the estimate for rows that haven't been measured
  // yet.
  if (rows.length > MOST_ROWS_IN_GROUPS) {
    return (
      <WindowedRows rows={rows} rowHeight={52} keyOf={(one) => ('values' in one ? keyOf(one) : one.value)}>
        {(one) => ('values' in one ? <div className={section}>{renderTitle(one)}</div> : renderRow(one))}
      </WindowedRows>
    );
  }

  return groups.map((group, index) => (
    <fieldset key={keyOf(group)} aria-labelledby={`${id}-${index}`} className={section}>
      {renderTitle(group, `${id}-${index}`)}
      {group.values.map(renderRow)}
    </fieldset>
  ));
}
