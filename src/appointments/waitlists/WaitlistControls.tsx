/*
 * Provides the filter bar and the sort menu above the waitlist. The controls hold no filter state
 * of their own apart from the search text being typed: they show the values from `params` and
 * report changes through `setListParam`. The drawer reads the same parameters to build its query,
 * so a choice made here reaches the list without a callback between the two.
 */
import { type ComponentProps, useEffect, useEffectEvent } from 'react';
import { DayButton } from '#src/appointments/booking-flow/DayButton.tsx';
import { formatDay, useClock } from '#src/appointments/booking-flow/useClock.ts';
import { useBookableEmployees } from '#src/appointments/booking-items/itemEmployees.ts';
import { __ } from '#src/appointments/texts.ts';
import { useDebouncedInput } from '#src/core/hooks/useDebouncedInput.ts';
import { ArrowDownUpIcon } from '#src/design-icons/ArrowDownUpIcon.tsx';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { FILTER_LOOK } from '#src/shared-ui/list-toolbar/filterLook.ts';
import { type ListParams, setListParam, WAITLIST_STATUSES } from './listParams.ts';
import { getWaitlistEntryStatusBadge } from './WaitlistEntry.ts';
import { getWaitlistSortLabel, WAITLIST_SORT_OPTIONS } from './waitlistSort.ts';

/**
 * A minimum width of 0 lets the single column get narrower than its widest child, so the tabs
 * can't stretch the drawer.
 */
const controls = css({ display: 'grid', gridTemplateColumns: '[minmax(0, 1fr)]', gap: '150' });
/**
 * Wrapping moves the filters to a second row when the drawer is too narrow for all of them.
 */
const chips = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });

/**
 * Draws the tabs without panels, because the list they switch is rendered by the drawer, outside
 * this component.
 */
const WaitlistTabs = (props: ComponentProps<typeof TabRail>) => <TabRail {...props} renderPanel="none" />;

/**
 * The tab titles reuse the badge labels with `notified` and `deleted` both false, so the REQUESTED
 * tab reads "Waiting", never "Notified".
 */
export function WaitlistControls({ locationId, params }: { locationId: string; params: ListParams }) {
  // The availability chip is shown only for REQUESTED entries. It writes 'only' when switched on
  // and removes the parameter when switched off.
  const { status, isAvailable, employeeId, date } = params;
  // With no date filter the day button starts from today but is not marked as selected; today is
  // not used as a filter. The extra chip that clears the date appears only once a date is set.
  const { today } = useClock();
  // The filter lists everyone bookable at this location, whatever services they perform. Choosing
  // "all" yields an empty id, which is turned into undefined to remove the parameter.
  const team = useBookableEmployees({ locationId });
  // `value` follows each keystroke for the field, while `debouncedValue` follows after a pause and
  // is the one that reaches the list parameters.
  const search = useDebouncedInput({ initialValue: params.search });
  // As an effect event this reads the latest `params.search` without making it a dependency.
  // Otherwise a search parameter changed elsewhere would rerun the effect and be overwritten by
  // the older text in the field. The comparison also avoids a needless write on mount, when both
  // texts are equal.
  const searchFor = useEffectEvent((text: string) => text !== params.search && setListParam('search', text));
  // `void` discards the result, since an effect may return only a cleanup function or undefined.
  useEffect(() => void searchFor(search.debouncedValue), [search.debouncedValue]);

  return (
    <div className={controls}>
      <WaitlistTabs
        aria-label={__('Status')}
        selectedKey={status}
        onSelectionChange={(key) => setListParam('status', String(key))}
      >
        {WAITLIST_STATUSES.map((key) => (
          <TabRail.Tab key={key} title={getWaitlistEntryStatusBadge(false, key, false).label} />
        ))}
      </WaitlistTabs>
      <SearchField
        placeholder={__('Search by client or service')}
        value={search.value}
        onChange={({ target }) => search.handleChange(target.value)}
        onClear={() => search.handleChange('')}
      />
      <div className={chips}>
        {status === 'REQUESTED' && (
          <Chip
            isPressed={isAvailable}
            onAction={() => setListParam('available', isAvailable ? undefined : 'only')}
          >
            {__('Available to book')}
          </Chip>
        )}
        <TeamMemberSelect
          {...FILTER_LOOK}
          css={{ flex: 'none', width: '[180px]' }}
          label={__('Team member')}
          allLabel={__('All team members')}
          people={team}
          value={employeeId}
          onChange={(id) => setListParam('employeeId', id || undefined)}
        />
        <DayButton
          shape="pill"
          icon={undefined}
          isSelected={Boolean(date)}
          day={date ?? today}
          onChange={(day) => setListParam('date', day)}
        >
          {date ? formatDay(date, 'short') : __('Date')}
        </DayButton>
        {date && (
          <Chip icon={CloseCompactIcon} isLabelHidden onAction={() => setListParam('date', undefined)}>
            {__('Any date')}
          </Chip>
        )}
      </div>
    </div>
  );
}

/**
 * `sort` is the order in effect, which may be a default and not a choice of the user. Picking an
 * option writes the parameter, and from then on it takes precedence over the default. Labels are
 * functions, so they are translated at render time.
 */
export function WaitlistSortMenu({ sort }: { sort: string }) {
  return (
    <Dropdown
      placement="bottom end"
      popoverHeader={__('Sort by')}
      selectionMode="single"
      selectedKeys={[sort]}
      onAction={(key) => setListParam('sort', String(key))}
      triggerComponent={(ref, props) => (
        <Button ref={ref} {...props} variant="tertiary" size="s" icon={ArrowDownUpIcon} iconPosition="left">
          {getWaitlistSortLabel(sort)}
        </Button>
      )}
    >
      {WAITLIST_SORT_OPTIONS.map(({ key, label }) => (
        <Dropdown.Item key={key} textValue={label()}>
          <DropdownItems.Inline title={label()} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
