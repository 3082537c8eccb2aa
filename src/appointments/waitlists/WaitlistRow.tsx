/*
 * Renders one waitlist entry as a list item: the client and status, the services with their
 * estimated value, the preferred times, any warning tags, and the free slots of the nearest day.
 * `useWaitlistListRow` turns the list edge into the row's data, and two helpers condense the entry
 * into single lines of text. Pressing the row opens the entry's drawer, while choosing a slot goes
 * to the handler from `useBookSlot`, so the two actions sit in separate elements.
 */
import { memo } from 'react';
import { useClock } from '#src/appointments/booking-flow/useClock.ts';
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import { waitlistEntryDrawerUrl } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { DateCard, useBookSlot } from './AvailableToBookSection.tsx';
import { EntryStatus, spread, WaitingClientLine } from './entryParts.tsx';
import { byDay, getPreferredTimeLabel, isSameYear, mergePreferredTimeRanges } from './preferredTimes.ts';
import { toRequestedItem } from './requestedItems.ts';
import { useWaitlistListRow, type WaitlistEdge } from './useWaitlistList.ts';
import { getDeletedOfferItemsState, requestedItemsOf, type WaitlistEntry } from './WaitlistEntry.ts';

/**
 * The relative position anchors the absolutely placed `press` button; without it, that button
 * would stretch over some outer element. The hover rule looks at direct child buttons, so a button
 * nested deeper in the row doesn't tint it.
 */
const look = css({
  position: 'relative',
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  gap: '150',
  padding: '[12px 16px]',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  '&:has(> button:hover)': { ...tintedGround, background: 'background.pageHover' },
});
// Laid over the row, so that its free times can be buttons of their own.
const press = css({ position: 'absolute', inset: '0', borderRadius: 'l' });

function describeServices(entry: WaitlistEntry) {
  const items = requestedItemsOf(entry).map(toRequestedItem);
  const services = items.map((item) => item.bundleName ?? item.services[0]!.name).join(comma());
  // A set, so that a team member requested for several services is named once: Cut and Colour,
  // both with Ana, read "Cut, Colour with Ana" in English. The `?? []` makes `flatMap` drop
  // services without a requested team member.
  const names = new Set(
    items.flatMap((item) => item.services.flatMap(({ employeeName }) => employeeName ?? [])),
  );
  return names.size
    ? __('%{services} with %{names}', { services, names: [...names].join(comma()) })
    : services;
}

function describeTimes({ preferredTimes }: WaitlistEntry, today: string, is24Hours: boolean) {
  return byDay(preferredTimes)
    .map(([date, ranges], _, days) => {
      const day = formatDate(date, { format: 'weekday-short-date', showYear: !isSameYear(date, today) });
      // Several days would make the line too long with their hours, so they appear as dates alone.
      // A single day also gets its merged time ranges.
      if (days.length > 1) return day;
      return `${day}${DotCharacter}${mergePreferredTimeRanges(ranges, is24Hours).map(getPreferredTimeLabel).join(comma())}`;
    })
    .join(DotCharacter);
}

export const WaitlistRow = memo(function WaitlistRow({ edge }: { edge: WaitlistEdge }) {
  const row = useWaitlistListRow(edge);
  const { today, is24Hours } = useClock();
  // Hooks have to run in the same order on each render, so this one comes before the early return
  // and falls back to the edge's node while there is no row.
  const book = useBookSlot(row?.waitlistEntryForScheduling ?? edge.node);
  if (!row) return null;

  const { id, customer, waitlistEntry: entry } = row;
  // `byDay` sorts by date, so the first group is the earliest day and `[1]` its slots. Without any
  // slots this is undefined, and no date card is shown.
  const nearest = byDay(row.waitlistEntryForScheduling.availableTimeSlots)[0]?.[1];
  const { areSomeOfferItemsDeleted } = getDeletedOfferItemsState(requestedItemsOf(entry));
  return (
    <li className={look} data-qa="waitlist-row">
      <div className={spread}>
        <WaitingClientLine client={customer} />
        <EntryStatus entry={entry} />
      </div>
      <div>
        <div className={spread}>
          <Text overflow="ellipsis">{describeServices(entry)}</Text>
          <Price font="body-s-semibold" price={Number(entry.estimatedValue)} />
        </div>
        <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
          {describeTimes(entry, today, is24Hours)}
        </Text>
        {entry.typedEmail && (
          <Tag variant="warning" css={{ marginBlockStart: '100' }}>
            {__('Email not confirmed yet')}
          </Tag>
        )}
        {areSomeOfferItemsDeleted && (
          <Tag variant="danger" css={{ marginBlockStart: '100' }}>
            {__('No longer offered')}
          </Tag>
        )}
      </div>
      <ButtonBehaviour
        className={press}
        aria-label={nameOfClient(customer)}
        onAction={() => navigateTo(waitlistEntryDrawerUrl(window.location, id))}
      />
      {nearest && <DateCard slots={nearest} isTimeFormat24h={is24Hours} handleSlotSelection={book} />}
    </li>
  );
});
