import { useRef, useState } from 'react';
import { PAST_DATE_RANGE_PRESETS } from '#src/core/dates/dateRangePresets.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import type { ButtonProps } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import {
  type FilterNavigationOptions,
  type FiltersBinding,
  useBoundFilters,
} from '#src/shared-ui/filters/createFiltersContext.ts';
import type { DateRangePanelOptions } from './DateRangePanel.tsx';
import { DateRangeFilterButton } from './DateRangeFilterButton.tsx';
import { type DateRangeFilters, getDateRangeLabel } from './dateRangeFilters.ts';
import { DATE_RANGE_FILTER_TEXTS } from './dateRangeFilterTexts.ts';
import { useDateRange } from './useDateRange.ts';

const DateRangePanel = loadableWithRetry(() => import('./DateRangePanel.tsx'), {
  fallback: <div className={css({ height: '[584px]' })} />,
});

// In a phone's toolbar, it has its own line below the search and its buttons, and is as high as they are.
const place = css({
  minWidth: '0',
  '[data-toolbar] &': {
    order: 1,
    flexBasis: '[100%]',
    '& > *': { minHeight: '600' },
    tablet: { order: 0, flexBasis: 'auto', '& > *': { minHeight: '500' } },
  },
});

interface DateRangeOptions extends Pick<ButtonProps, 'size' | 'shape' | 'variant' | 'qaType'> {
  /** Values of `DATE_RANGE_PRESET`; by default those of the past. "Custom" always follows. */
  dateShortcuts?: readonly string[];
  /** The button's text while no range is chosen. */
  placeholder?: string;
}

interface DateRangeFieldProps extends DateRangeOptions, DateRangePanelOptions {
  value: Parameters<typeof useDateRange>[0];
  /** The button's text, instead of the shortcut's name or the dates. */
  label?: string;
  onChange: (range: DateRangeFilters, dateColumn?: string) => void;
}

/** A date range whose value the caller stores, such as a form or the filters drawer. */
export function DateRangeField({
  value,
  label,
  onChange,
  disabledDays,
  dateColumns,
  dateColumn,
  dateShortcuts = PAST_DATE_RANGE_PRESETS,
  placeholder,
  ...button
}: DateRangeFieldProps) {
  const range = useDateRange(value);
  const triggerRef = useRef<HTMLElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);

  function apply(chosen: DateRangeFilters, chosenColumn?: string) {
    close();
    onChange(chosen, chosenColumn);
  }

  return (
    <div className={place}>
      <DateRangeFilterButton
        {...button}
        ref={triggerRef}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        label={label ?? getDateRangeLabel(range) ?? placeholder ?? DATE_RANGE_FILTER_TEXTS.rangeLabel}
        handleOpen={() => setIsOpen(!isOpen)}
      />
      <Popover
        shape="sheetResponsive"
        placement="bottom start"
        width={500}
        aria-label={DATE_RANGE_FILTER_TEXTS.rangeLabel}
        triggerRef={triggerRef}
        state={{ isOpen, close }}
      >
        <AsideBoundary onFailure={close}>
          <DateRangePanel
            disabledDays={disabledDays}
            dateColumns={dateColumns}
            dateColumn={dateColumn}
            value={range}
            shortcuts={dateShortcuts}
            onApply={apply}
            onCancel={close}
          />
        </AsideBoundary>
      </Popover>
    </div>
  );
}

/** Writes a list's `dateShortcut`, `dateFrom` and `dateTo`. */
export function DateRangeFilter({
  useFiltersContext,
  actionOptions,
  shape = 'pill',
  ...rest
}: DateRangeOptions & FiltersBinding & { actionOptions?: FilterNavigationOptions }) {
  const { filterValues, setFilters } = useBoundFilters(useFiltersContext);
  return (
    <DateRangeField
      {...rest}
      shape={shape}
      value={filterValues}
      onChange={(range) => setFilters(range, actionOptions)}
    />
  );
}
