/*
 * Turns the active filters of a list into a row of removable chips, followed by a button that
 * clears them. The filters are read from the bound context at each render, and a chip's cross
 * writes back to that same context, so no copy is kept here. Wording is left to the caller, who
 * gets the filter's key and value for each chip.
 */
import type { ReactNode } from 'react';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { Tooltip, type TooltipTriggerProps } from '#src/design-system/popover/Tooltip.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useBoundFilters } from './createFiltersContext.ts';
import { FilterClearAllButton, type FilterClearAllButtonProps } from './FilterClearAllButton.tsx';
import { DATE_RANGE_KEYS, type FilterScalar, isList } from './filterValues.ts';

/** One item of a list, or a filter's whole value. */
export type ChipValue = FilterScalar | readonly FilterScalar[];

interface ActiveFilterChipsProps extends Omit<FilterClearAllButtonProps, 'label'> {
  /**
   * Gets a single item for a list that is split up, but the whole list for a collapsed one. An
   * empty result is shown as '…'.
   */
  getLabel: (key: string, value: ChipValue) => ReactNode;
  /** Lists that get a single chip instead of one for each item. */
  collapsedArrayFilterKeys?: readonly string[];
  getTooltip?: (key: string, value: ChipValue) => string | null | undefined;
}

interface FilterChipProps {
  label: ReactNode;
  tooltip?: string | null;
  qaType?: string;
  onDismiss: () => void;
}

function FilterChip({ label, tooltip, qaType, onDismiss }: FilterChipProps) {
  // A label that isn't plain text can't be put into the name, so the chip then keeps its default;
  // spreading `false` adds nothing.
  const name = typeof label === 'string' && { 'aria-label': __('Remove %{name}', { name: label }) };
  // A function, because the tooltip hands over its trigger props only when it renders. With them
  // the chip can take the focus, which lets keyboard users reach the tooltip.
  const chip = (trigger?: TooltipTriggerProps) => (
    <Chip.Dismiss {...name} size="m" qaType={qaType ? `dismiss-${qaType}` : 'dismiss'} onDismiss={onDismiss}>
      {/* Only the cross can be pressed, so the chip itself isn't a tab stop, unless it has a tooltip. */}
      <Chip {...trigger} isSelected hasEllipsis qaType={qaType} tabIndex={trigger ? 0 : -1}>
        {label}
      </Chip>
    </Chip.Dismiss>
  );
  if (!tooltip) return chip();
  return (
    <Tooltip
      offset={16}
      label={
        <Text font="body-xs-medium" lineLimit={4} css={{ color: 'inherit' }}>
          {tooltip}
        </Text>
      }
      triggerComponent={(ref, props) => <span ref={ref}>{chip(props)}</span>}
    />
  );
}

/** The active filters, each with a button that removes it. */
export function ActiveFilterChips({
  getLabel,
  getTooltip,
  collapsedArrayFilterKeys = [],
  qaType,
  ...binding
}: ActiveFilterChipsProps) {
  // `binding` stays whole, so that the clear button works on the same context, keys and options as
  // the chips.
  const { keys, actionOptions } = binding;
  const { getEffectiveFilters, resetFilters, setFilterValue } = useBoundFilters(binding.useFiltersContext);

  const chips = (Object.entries(getEffectiveFilters(keys)) as [string, ChipValue][]).flatMap(
    ([key, whole]) => {
      // A split list gives one chip per distinct item. For ['a', 'b', 'a'] there are two chips,
      // and dismissing 'a' writes ['b'], since `without` removes each equal item. The `Set` also
      // keeps the ids unique, which React needs for its keys.
      if (isList(whole) && !collapsedArrayFilterKeys.includes(key)) {
        const without = (item: FilterScalar) => whole.filter((other) => other !== item);
        return [...new Set(whole)].map((item) => ({
          key,
          id: `${key}-${item}`,
          value: item as ChipValue,
          dismiss: () => setFilterValue(key, without(item), actionOptions),
        }));
      }
      // A date shortcut is removed together with the keys in `DATE_RANGE_KEYS`; any other filter
      // resets just its own key.
      const dismiss = () => resetFilters(key === 'dateShortcut' ? DATE_RANGE_KEYS : [key], actionOptions);
      // A collapsed list uses the bare key as its id, so its chip keeps its identity when the
      // items change. A single value is part of the id: `status` with 'open' gives 'status-open'.
      return [{ key, id: isList(whole) ? key : `${key}-${whole}`, value: whole, dismiss }];
    },
  );
  // Without chips the clear button is left out too.
  if (!chips.length) return null;

  return (
    <ButtonGroup size="m" alignItems="center">
      {chips.map(({ key, id, value, dismiss }) => (
        <FilterChip
          key={id}
          // The item may still be loading, or may have been deleted.
          label={getLabel(key, value) || '…'}
          tooltip={getTooltip?.(key, value)}
          qaType={qaType && `${qaType}-${id}`}
          onDismiss={dismiss}
        />
      ))}
      <FilterClearAllButton {...binding} qaType="clear-button-link" />
    </ButtonGroup>
  );
}
