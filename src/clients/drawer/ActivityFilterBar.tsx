/*
 * Lets the person narrow the activity feed by topic, team member, period and sale type. The
 * controls keep no state of their own: they read `filterValues` and send the fields they change
 * through `setFilters`. The chosen topics also decide which further controls appear, with sale
 * type shown for sales and the checkbox for appointments.
 */
import { __, n__ } from '#src/clients/texts.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { useDrawerFeedFilters } from './activityFilters.tsx';
import { FilterChips, stack } from './drawerBlocks.tsx';
import { twoColumns } from './drawerSkeletons.tsx';

const PERIODS_IN_DAYS = [30, 90, 365];

/**
 * The empty key stands for "All": it counts as chosen while `topics` is empty, and choosing it
 * empties the list. This is a function so that the titles are translated at render, not when the
 * module loads.
 */
const topicChoices = () => [
  { key: '', title: __('All') },
  { key: 'appointments', title: __('Appointments') },
  { key: 'sales', title: __('Sales') },
  { key: 'notes', title: __('Notes') },
  { key: 'forms', title: __('Forms') },
  { key: 'reviews', title: __('Reviews') },
];

interface ChoiceProps {
  label: string;
  value: string | null | undefined;
  options: readonly (readonly [value: string, title: string])[];
  onChange: (value: string) => void;
}

/**
 * Null, undefined and an empty string are shown as 'all', and choosing 'all' reports an empty
 * string. So `options` has to contain an entry with the key 'all'.
 */
const Choice = ({ label, value, options, onChange }: ChoiceProps) => (
  <Select
    size="small"
    label={label}
    isLabelHidden
    value={value || 'all'}
    onChange={({ target }) => onChange(target.value === 'all' ? '' : target.value)}
  >
    {options.map(([key, title]) => (
      <Select.Option key={key} value={key}>
        {title}
      </Select.Option>
    ))}
  </Select>
);

export function ActivityFilterBar() {
  const { filterValues, setFilters } = useDrawerFeedFilters();
  const { topics, triggeredBy, startDate, recurringDistinct } = filterValues;
  const today = useBusinessFormats().today();
  // Counts back from the business's today: on 31 March, 30 days gives 1 March. The resulting
  // string is both the option's key and the `startDate` that is set.
  const daysAgo = (days: number) => Temporal.PlainDate.from(today).subtract({ days }).toString();
  // Returns a new list: with ['sales'] chosen, 'notes' gives ['sales', 'notes'], while 'sales'
  // gives [], which shows as "All".
  const toggled = (key: string) =>
    topics.includes(key) ? topics.filter((one) => one !== key) : [...topics, key];

  // Any click on a topic also resets the sale type, as its select is hidden without 'sales' and
  // would otherwise go on filtering unseen. `triggeredBy` is a list, but the picker reads and
  // writes a single id.
  return (
    <div className={stack}>
      <FilterChips
        label={__('Activity type')}
        options={topicChoices()}
        isChosen={(key) => (key ? topics.includes(key) : !topics.length)}
        onChoose={(key) => setFilters({ topics: key ? toggled(key) : [], 'details[sale-type]': null })}
      />
      <div className={twoColumns}>
        <TeamMemberSelect
          size="small"
          label={__('Team member')}
          isLabelHidden
          allLabel={__('All team members')}
          value={triggeredBy[0]}
          onChange={(id) => setFilters({ triggeredBy: id ? [id] : [] })}
        />
        <Choice
          label={__('Period')}
          value={startDate}
          options={[
            ['all', __('All time')],
            ...PERIODS_IN_DAYS.map(
              (days) => [daysAgo(days), n__('Last %{count} day', 'Last %{count} days', days)] as const,
            ),
          ]}
          onChange={(day) => setFilters(day ? { startDate: day, endDate: today } : {})}
        />
        {topics.includes('sales') && (
          <Choice
            label={__('Sale type')}
            value={filterValues['details[sale-type]']}
            options={[
              ['all', __('All sales')],
              ['SERVICE_PRICING_LEVEL', __('Services')],
              ['PRODUCT', __('Products')],
            ]}
            onChange={(type) => setFilters({ 'details[sale-type]': type || null })}
          />
        )}
      </div>
      {topics.includes('appointments') && (
        <Checkbox
          label={__('Show repeating appointments once')}
          isChecked={recurringDistinct}
          onChange={({ target }) => setFilters({ recurringDistinct: target.checked })}
        />
      )}
    </div>
  );
}
