/*
 * A dropdown button for the range of an embedded dashboard. It keeps no choice of its own: the
 * owner passes the current shortcut and gets the new one through `onChange`. The fixed presets are
 * narrowed to those the owner allows, and the same shortcut serves as item key, selected key and
 * reported value.
 */
import type { DateRangePresetValue } from '#src/core/dates/dateRangePresets.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { __ } from '#src/reports/texts.ts';
import { EMBEDDED_DASHBOARD_PREFIX } from './embeddedDashboard.ts';

/**
 * `key` is used only in the `qaType` of an item. `name` is a function so that the text is looked
 * up while rendering and not once when the module loads.
 */
interface DashboardDatePreset {
  key: string;
  name: () => string;
  shortcut: DateRangePresetValue;
}

/** The ranges of an embedded dashboard. Each ends today, or earlier. */
const DASHBOARD_DATE_PRESETS: readonly DashboardDatePreset[] = [
  { key: 'TODAY', name: () => __('Today'), shortcut: 'today' },
  { key: 'CURRENT_WEEK', name: () => __('This week'), shortcut: 'week_to_date' },
  { key: 'CURRENT_MONTH', name: () => __('This month'), shortcut: 'month_to_date' },
  { key: 'LAST_MONTH', name: () => __('Last month'), shortcut: 'last_month' },
  { key: 'CURRENT_YEAR', name: () => __('This year'), shortcut: 'year_to_date' },
  { key: 'ALL_TIME', name: () => __('All time'), shortcut: 'all_past_time' },
];

const QA_TYPE = `${EMBEDDED_DASHBOARD_PREFIX}-date-range-select`;

interface EmbeddedDateRangeFilterProps {
  /** One of `DATE_RANGE_PRESET`. */
  value: string;
  onChange: (shortcut: string) => void;
  /** Which of the presets are offered; all of them when left out. */
  dateShortcuts?: readonly string[];
}

/** Chooses the days of an embedded dashboard. */
export default function EmbeddedDateRangeFilter({
  value,
  onChange,
  dateShortcuts,
}: EmbeddedDateRangeFilterProps) {
  // The order is that of the preset list, whatever the order of `dateShortcuts`. Shortcuts without
  // a preset add nothing, and an empty list offers nothing.
  const presets = DASHBOARD_DATE_PRESETS.filter(
    ({ shortcut }) => !dateShortcuts || dateShortcuts.includes(shortcut),
  );
  // Searched among the offered presets only. If just `today` and `week_to_date` are offered and
  // the value is `last_month`, none is found and the button says "Date range".
  const chosen = presets.find(({ shortcut }) => shortcut === value);
  return (
    <Dropdown
      placement="bottom end"
      selectionMode="single"
      selectedKeys={[value]}
      onAction={(key) => onChange(String(key))}
      triggerComponent={(ref, props) => (
        <Button
          ref={ref}
          {...props}
          variant="secondary"
          shape="pill"
          qaType={QA_TYPE}
          suffix={<Button.IconAffix icon={ChevronDownIcon} />}
        >
          {chosen?.name() ?? __('Date range')}
        </Button>
      )}
    >
      {presets.map(({ key, name, shortcut }) => (
        <Dropdown.Item key={shortcut} textValue={name()} qaType={`${QA_TYPE}-item-${key}`}>
          <DropdownItems.Inline title={name()} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
