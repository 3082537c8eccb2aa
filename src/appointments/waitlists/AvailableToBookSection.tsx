/*
 * Shows the free times of a waitlist entry as one card a day and hands a pressed time to the
 * caller. The section gets its slots already grouped by day; a day card puts the first times on
 * buttons and passes the rest to a menu. Buttons and menu items end in the same
 * handleSlotSelection callback with a date and a time, so nothing here keeps state. useBookSlot
 * makes such a callback, which puts the entry, its location and the chosen start into the query of
 * the booking drawer's address.
 */
import { use } from 'react';
import { formatDay } from '#src/appointments/booking-flow/useClock.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatSlotTime } from './preferredTimes.ts';
import type { WaitlistEntry, WaitlistSlot } from './WaitlistEntry.ts';

/**
 * Later days are cut from the view, but the badge still counts them: five days give a badge of 5
 * above three cards.
 */
const SHOWN_DATES = 3;
/**
 * The rest of a day's times go into the menu, so a day with five slots has two buttons and three
 * menu items.
 */
const SHOWN_TIMES = 2;

const section = css({ display: 'flex', flexDirection: 'column', gap: '150' });
const row = css({ display: 'flex', alignItems: 'center', gap: '100' });
const card = css({
  ...tintedGround,
  // Lies above the row's own press area.
  position: 'relative',
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '100',
  paddingBlock: '100',
  paddingInlineStart: '150',
  paddingInlineEnd: '100',
  borderRadius: 'l',
  background: 'background.accentFaded',
});

interface SlotChoice {
  isTimeFormat24h: boolean;
  handleSlotSelection: (date: string, time: string) => void;
}

/** Returns the function that opens the booking drawer for an entry at one of its free times. */
export function useBookSlot({ id, locationId }: Pick<WaitlistEntry, 'id' | 'locationId'>) {
  const { drawerPrefixPath: pathname } = use(DrawerContext);
  // The query string is read when a time is chosen, not while rendering, so the new address builds
  // on the one in force at that moment.
  return (date: string, time: string) =>
    navigateTo(APPOINTMENT_DRAWER_PATHS.newUrl({ pathname, search: window.location.search }), {
      queryParams: {
        location_id: locationId,
        appt_waitlistEntryId: id,
        appt_startDate: date,
        appt_startTime: hmsToSeconds(time),
      },
    });
}

function MoreSlotsMenu({
  slots,
  isTimeFormat24h,
  handleSlotSelection,
}: SlotChoice & { slots: WaitlistSlot[] }) {
  // The menu's header reads the first slot, so an empty list has to end here. A day whose times
  // fit on the buttons therefore gets no menu button.
  if (!slots.length) return null;
  // An item's key carries both values and onAction splits it again: "2030-05-06&09:30:00" becomes
  // the date and the time. Neither part may contain "&", and two slots with the same date and time
  // would clash.
  return (
    <Dropdown
      placement="bottom end"
      maxHeight={320}
      popoverHeader={formatDay(slots[0]!.date)}
      onAction={(key) => handleSlotSelection(...(String(key).split('&') as [string, string]))}
      triggerComponent={(ref, props) => (
        <Button ref={ref} {...props} variant="secondary" icon={DotsThreeIcon} isLabelHidden>
          {__('more options')}
        </Button>
      )}
    >
      {slots.map(({ date, time }) => (
        <Dropdown.Item key={`${date}&${time}`} textValue={formatSlotTime(time, isTimeFormat24h)}>
          <DropdownItems.Inline title={formatSlotTime(time, isTimeFormat24h)} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}

/** The free times of one day. */
export function DateCard({ slots, ...choice }: SlotChoice & { slots: WaitlistSlot[] }) {
  // The day is read off the first slot and used for each button, so the list must hold at least
  // one slot and its slots must share one date.
  const { date } = slots[0]!;
  return (
    <fieldset aria-label={formatDay(date)} className={card}>
      <Text font="body-s-medium" aria-hidden>
        {formatDay(date, 'short')}
      </Text>
      <div className={row}>
        {slots.slice(0, SHOWN_TIMES).map(({ time }) => (
          <Button
            key={time}
            variant="secondary"
            qaType="waitlist-slot"
            css={{ paddingInline: '150' }}
            onAction={() => choice.handleSlotSelection(date, time)}
          >
            {formatSlotTime(time, choice.isTimeFormat24h)}
          </Button>
        ))}
        <MoreSlotsMenu slots={slots.slice(SHOWN_TIMES)} {...choice} />
      </div>
    </fieldset>
  );
}

export function AvailableToBookSection({
  availableToBookCardsData: cards,
  ...choice
}: SlotChoice & { availableToBookCardsData: readonly [date: string, slots: WaitlistSlot[]][] }) {
  return (
    <section className={section} data-qa="available-to-book">
      <div className={row}>
        <Text as="h3" font="header-xs-semibold">
          {__('Available to book')}
        </Text>
        <Badge color="accent" border="none" value={cards.length} />
      </div>
      {cards.slice(0, SHOWN_DATES).map(([date, slots]) => (
        <DateCard key={date} slots={slots} {...choice} />
      ))}
    </section>
  );
}
