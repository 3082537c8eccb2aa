/*
 * Renders a dropdown that sets a list's filters to one of several prepared options, such as a sort
 * order. The selected option isn't stored: it is found on each render by comparing the options
 * with the current filter values, and it supplies both the button's label and the mark in the
 * menu. Choosing an option writes its values through setFilters and then calls the optional
 * callback. The button can be replaced through triggerComponent.
 */
import { __ } from '#src/shared-ui/texts.ts';
import { RoundButton } from './RoundButton.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import type { ComponentType, MouseEvent, Ref } from 'react';
import { SortAscendingIcon } from '#src/design-icons/SortAscendingIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Dropdown, type DropdownTriggerProps } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import {
  type FilterNavigationOptions,
  type FiltersBinding,
  useBoundFilters,
} from '#src/shared-ui/filters/createFiltersContext.ts';
import { type FilterValue, type FilterValues, isList } from '#src/shared-ui/filters/filterValues.ts';

/** Sets one filter, or several. `qaType` identifies the option. */
type SortOption = { label: string; qaType: string } & (
  | { key: string; value: FilterValue }
  | { values: FilterValues }
);

/**
 * Compares lists without regard to order or repetition: a, b equals b, a, and a, a equals a.
 * Checking one direction only would make a equal to a, b. Other values must be strictly equal.
 */
const isSame = (a: FilterValue, b: FilterValue) =>
  isList(a) && isList(b)
    ? a.every((item) => b.includes(item)) && b.every((item) => a.includes(item))
    : a === b;

/**
 * An option with several values is in effect only if each of them matches; filters that it doesn't
 * name are ignored. A single value is compared as text, so the number 1 matches the string "1",
 * which the strict comparison in isSame would not accept.
 */
const isInEffect = (option: SortOption, current: FilterValues) =>
  'values' in option
    ? Object.entries(option.values).every(([key, value]) => isSame(value, current[key]))
    : String(current[option.key]) === String(option.value);

interface SortTriggerProps extends DropdownTriggerProps {
  qaType?: string;
  getButtonLabel: () => string;
  icon?: DesignIconComponent;
  onClick?: () => void;
  ref?: Ref<HTMLElement>;
}

/**
 * The iconPosition set before the rest is a default that a caller can override, while the
 * properties after it are fixed. The id is taken out of the rest because it belongs on the label,
 * not on the button.
 */
function ButtonTrigger({
  id,
  getButtonLabel,
  onClick,
  onAction,
  ...rest
}: SortTriggerProps & Pick<ButtonProps, 'shape' | 'iconPosition'>) {
  const Look = useIsMobile() ? RoundButton : Button;
  // Runs the caller's onClick before the dropdown's own action, whose result is passed back.
  function press(event: MouseEvent) {
    onClick?.();
    return onAction(event);
  }
  return (
    <Look
      iconPosition="left"
      {...rest}
      id="filter-dropdown-id"
      variant="secondary"
      hasEllipsis
      onAction={press}
    >
      {/* The menu is labelled by this id. */}
      <span id={id}>{getButtonLabel()}</span>
    </Look>
  );
}

/**
 * On a phone, ButtonTrigger uses a RoundButton, so no pill shape is requested there.
 */
const ButtonPillTrigger = (props: SortTriggerProps) => (
  <ButtonTrigger {...props} shape={useIsMobile() ? undefined : 'pill'} iconPosition="right" />
);

interface FilterSortDropdownProps
  extends FiltersBinding, Pick<SortTriggerProps, 'qaType' | 'icon' | 'onClick'> {
  filters: readonly SortOption[];
  actionOptions?: FilterNavigationOptions;
  onActionCallback?: (option: SortOption) => void;
  triggerComponent?: ComponentType<SortTriggerProps>;
}

export function FilterSortDropdown({
  filters: options,
  useFiltersContext,
  actionOptions,
  onActionCallback,
  icon = SortAscendingIcon,
  triggerComponent: Trigger = ButtonPillTrigger,
  ...trigger
}: FilterSortDropdownProps) {
  const { filterValues, setFilters } = useBoundFilters(useFiltersContext);
  // The first match wins if several options are in effect. Without a match, the button shows the
  // general label and no item is marked.
  const selected = options.find((option) => isInEffect(option, filterValues));
  const getButtonLabel = () => selected?.label ?? __('Sort by');

  // The qaType serves as the item's key, so it must be unique among the options; with duplicates,
  // the first one would be applied. An option with several values is written in a single
  // setFilters call.
  function choose(key: unknown) {
    const option = options.find(({ qaType }) => qaType === key);
    if (!option) return;
    setFilters('values' in option ? option.values : { [option.key]: option.value }, actionOptions);
    onActionCallback?.(option);
  }

  return (
    <Dropdown
      placement="bottom end"
      selectionMode="single"
      selectedKeys={selected ? [selected.qaType] : []}
      onAction={choose}
      triggerComponent={(ref, props) => (
        <Trigger {...props} {...trigger} ref={ref} icon={icon} getButtonLabel={getButtonLabel} />
      )}
    >
      {options.map(({ label, qaType }) => (
        <Dropdown.Item key={qaType} qaType={qaType} textValue={label}>
          <DropdownItems.Inline title={label} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
// Both triggers are exposed here so that callers can pass one as triggerComponent.
FilterSortDropdown.ButtonTrigger = ButtonTrigger;
FilterSortDropdown.ButtonPillTrigger = ButtonPillTrigger;
