/*
 * Draws the controls above the roster for the view, the location or team member, the sort order
 * and the week. It keeps no state of its own. Each control writes its choice to the address
 * through setRosterQuery, and the values shown come back in the roster prop, which useRoster
 * derives from that address. A choice therefore becomes visible once the roster has been worked
 * out again, not through the click itself.
 */
import { __ } from '#src/calendar/texts.ts';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { formatDateRange } from '#src/core/dates/formatRange.ts';
import { ArrowDownUpIcon } from '#src/design-icons/ArrowDownUpIcon.tsx';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { addDays } from '#src/calendar/rules/calendarDays.ts';
import { ActionMenu } from './ActionMenu.tsx';
import { rosterSortAnalyticsValue } from './rosterSorting.ts';
import { type Roster, setRosterQuery } from './useRoster.ts';

/**
 * On a narrow screen the pills scroll sideways, and the rule for the children keeps them from
 * shrinking instead. The padding leaves room inside the scroll area for what is drawn just outside
 * a pill, which would be clipped, and the negative margin offsets it.
 */
const pills = css({
  display: 'flex',
  gap: '100',
  maxWidth: 'fullWidth',
  overflowX: 'auto',
  padding: '50',
  margin: '[-4px]',
  '& > *': { flex: 'none' },
});

const pickerLook = {
  isLabelHidden: true,
  isRounded: true,
  size: 'small',
  css: { width: '[220px]' },
} as const;

interface FilterPillProps {
  /** What this control chooses, such as the location. */
  name: string;
  options: readonly { key: string; label: string }[];
  /**
   * The key of the chosen option. If it matches none of the options, the button shows the
   * control's name instead of a label.
   */
  value: string | undefined;
  icon?: DesignIconComponent;
  onChange: (key: string) => void;
}

/**
 * Turns each option into a menu action that passes the option's key to onChange. The button's text
 * is looked up from the same options, so menu and button can't show different labels for one key.
 */
const FilterPillButton = ({ name, options, value, icon = ChevronDownIcon, onChange }: FilterPillProps) => (
  <ActionMenu
    label={name}
    selectedKey={value}
    actions={options.map((option) => ({ ...option, onAction: () => onChange(option.key) }))}
  >
    {({ triggerRef, menuOpen, open }) => (
      <Button
        ref={triggerRef}
        variant="secondary"
        shape="pill"
        icon={icon}
        iconPosition="right"
        isSelected={menuOpen}
        aria-haspopup="menu"
        aria-expanded={menuOpen}
        onAction={open}
      >
        {options.find(({ key }) => key === value)?.label ?? name}
      </Button>
    )}
  </ActionMenu>
);

export function RosterToolbar({ roster }: { roster: Roster }) {
  const { variant, date, dates, locations, location, team, member, sorts, sort } = roster;
  const { ampli, getBaseEventProps } = useProductAnalytics();
  // Returns a handler, so that turn(7) can be called while rendering without moving anything yet.
  // It counts from the requested day, not from the first day shown, so the weekday stays the same:
  // 2026-06-10 becomes 2026-06-17.
  const turn = (days: number) => () => setRosterQuery({ date: addDays(date, days) });

  function sortBy(key: string) {
    setRosterQuery({ sort: key });
    // The reported value differs from the key in the address: 'hours_desc' is sent as
    // 'hours_most_first'. Nothing is sent while ampli is missing, but the sorting still happens.
    ampli?.scheduledShiftsSorted({ ...getBaseEventProps(), sort_order: rosterSortAnalyticsValue(key) });
  }

  // Each control hands over just its own parameter and the others are kept, so switching the view
  // doesn't clear the location or team member chosen in the other one.
  return (
    <Flex justifyContent="space-between" wrap="wrap" gap="150">
      <div className={pills}>
        <FilterPillButton
          name={__('View')}
          options={[
            { key: 'location', label: __('By location') },
            { key: 'team-member', label: __('By team member') },
          ]}
          value={variant}
          onChange={(key) => setRosterQuery({ variant: key })}
        />
        {variant === 'location' ? (
          <LocationSelect
            {...pickerLook}
            label={__('Location')}
            locations={locations}
            value={location?.id}
            onChange={(locationId) => setRosterQuery({ locationId })}
          />
        ) : (
          <TeamMemberSelect
            {...pickerLook}
            label={__('Team member')}
            people={team}
            value={member?.id}
            onChange={(teamMemberId) => setRosterQuery({ teamMemberId })}
          />
        )}
        <FilterPillButton
          name={__('Sort by')}
          icon={ArrowDownUpIcon}
          options={sorts}
          value={sort.key}
          onChange={sortBy}
        />
      </div>
      <Flex alignItems="center" gap="50">
        <Button variant="secondary" onAction={() => setRosterQuery({ date: undefined })}>
          {__('This week')}
        </Button>
        <Button variant="tertiary" icon={ChevronLeftIcon} isLabelHidden onAction={turn(-7)}>
          {__('Previous week')}
        </Button>
        <Text as="h2" font="body-s-semibold" aria-live="polite">
          {formatDateRange(dates[0]!, dates.at(-1)!)}
        </Text>
        <Button variant="tertiary" icon={ChevronRightIcon} isLabelHidden onAction={turn(7)}>
          {__('Next week')}
        </Button>
      </Flex>
    </Flex>
  );
}
