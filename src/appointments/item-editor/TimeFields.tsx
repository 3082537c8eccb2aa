/*
 * Edits the times of one booking item: its start, its duration and its extra time. StartField
 * merges a fixed grid of times with the free slots of the day and may move the other items along
 * with this one. TimeFields converts the booking segments to the catalog's shape, lets the
 * catalog's segment hook edit them, and converts the result back before it is stored. Both write
 * through the change log store, so what is shown comes from the item prop and not from local
 * state.
 */
import { useMemo } from 'react';
import { useAvailableSlots, useTimeSlotOptions } from '#src/appointments/availability/availableSlots.ts';
import { TimeHints } from '#src/appointments/availability/BookingHints.tsx';
import { useClock } from '#src/appointments/booking-flow/useClock.ts';
import { realTimeOfDay } from '#src/appointments/booking-items/appointmentTimes.ts';
import { mapDurationSegment } from '#src/appointments/booking-items/appointmentInputs.ts';
import type { BookingItem, BookingTimeSegment } from '#src/appointments/booking-items/BookingItem.ts';
import { changeItem, spanOfItems, startItemsAt } from '#src/appointments/booking-items/itemChanges.ts';
import { getServiceDurationOptions } from '#src/appointments/booking-items/itemOptions.ts';
import { sumServiceAddOnDurations } from '#src/appointments/booking-items/serviceAddOns.ts';
import { mainTimeOf } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { appointmentChangeLogStore } from '#src/appointments/edit-drawer/appointmentChangeLogStore.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { __ } from '#src/appointments/texts.ts';
import { AddExtraTimeMenu } from '#src/catalog/shared/AddExtraTimeMenu.tsx';
import { type ServiceTimeSegment, useServiceTimeSegments } from '#src/catalog/shared/serviceTimeSegments.ts';
import { TimeSegmentRows } from '#src/catalog/shared/TimeSegmentRows.tsx';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsDurationCustomised, useUsualSegments } from './customisations.ts';
import { FieldWithHints } from './FieldWithHints.tsx';

const STEP = 300;
const DAY = 86_400;
/**
 * One entry for each five minutes of a day: 86,400 / 300 = 288 values, from 0 to 86,100.
 */
const STARTS = Array.from({ length: DAY / STEP }, (_, at) => at * STEP);

const pair = css({ display: 'grid', gridTemplateColumns: '[repeat(2, minmax(0, 1fr))]', gap: '150' });
const segments = css({ display: 'grid', gridTemplateColumns: '[minmax(0, 1fr)]', gap: '150' });
const start = css({ display: 'flex' });

const operation = (what: string) => ({
  operationType: `updateSingle:${what}`,
  triggerComponent: 'ItemEditor:TimeFields',
});

function StartField({ item }: { item: BookingItem }) {
  const { appointmentDetails, locationId, appointmentId } = useAppointmentDrawer();
  const { startDate } = appointmentDetails;
  const { is24Hours, timeZone } = useClock();
  const { days } = useAvailableSlots({
    bookingItems: [item],
    locationId,
    appointmentId,
    stepInSeconds: STEP,
    startDate,
    endDate: startDate,
    stripResourceId: !item.areResourcesChosen,
  });
  const present = item.startInSeconds;
  // Memoised because the list goes into the next memo as well, where a new array on each render
  // would cause the free times to be worked out again.
  const starts = useMemo(() => {
    // An appointment after midnight belongs to the evening before, so its times are offered from noon to noon.
    const first = (present ?? 0) < DAY ? 0 : DAY / 2;
    // A present start of 90,000 (01:00 on the next day) gives first = 43,200, so the grid runs
    // from 43,200 to 129,300 before realTimeOfDay converts it for this date and time zone.
    const real = STARTS.map((at) => realTimeOfDay(startDate, first + at, timeZone));
    // The present start is added because it may lie off the grid: 36,420 (10:07) would otherwise
    // have no option to show as selected. The Set drops duplicates, and the comparator is needed
    // because the default sort compares numbers as text.
    return [...new Set([...real, present ?? 0])].toSorted((a, b) => a - b);
  }, [present, startDate, timeZone]);
  // Until the slots for the day are there, all starts count as free, so nothing is marked as
  // unavailable too early. An empty list of offers is a real answer and doesn't fall back to this.
  const free = useMemo(
    () => days?.[0]?.possibleOffers.map(({ startTime }) => hmsToSeconds(startTime)) ?? starts,
    [days, starts],
  );
  const options = useTimeSlotOptions(starts, free, is24Hours);

  const moveTo = (startInSeconds: number) =>
    appointmentChangeLogStore.changeBookingItems(
      { ...operation('startWasChanged'), key: item.key },
      (items) => {
        // Once the items have a span, a new start goes to this item alone.
        if (spanOfItems(items)) return changeItem(items, item.key, { startInSeconds });
        // The first time that is chosen also sets the times of all other items.
        const lead = startItemsAt(items, 0).find(({ key }) => key === item.key)!.startInSeconds!;
        // lead is where this item falls when the items are laid out from 0. With a lead of 1,800
        // and a chosen 36,000, the layout starts at 34,200, which brings this item to 36,000. A
        // choice earlier than lead is held at 0, so the layout doesn't begin before midnight.
        return startItemsAt(items, Math.max(startInSeconds - lead, 0));
      },
    );

  // Midnight is 0, so the value is compared with null and undefined; a truthiness test would show
  // a midnight start as not selected. Keys are strings here and become numbers again in
  // onSelectionChange.
  return (
    <Select
      label={__('Start time')}
      placeholder={__('Select a time')}
      value={present === null || present === undefined ? null : String(present)}
      onSelectionChange={(key) => moveTo(Number(key))}
    >
      {options.map(({ secondsStep, textValue, isAvailable }) => (
        <Select.Item
          key={String(secondsStep)}
          title={textValue}
          description={isAvailable ? undefined : __('Not available')}
        />
      ))}
    </Select>
  );
}

/**
 * The sortingId becomes a text id and the type gets a suffix, so sortingId 2 gives id "2". The
 * other fields pass through unchanged.
 */
const toCatalogSegment = ({ type, sortingId, ...segment }: BookingTimeSegment): ServiceTimeSegment => ({
  ...segment,
  id: String(sortingId),
  durationType: `${type}_TIME`,
});

/** When an item starts, how long it takes, and the extra time round it. */
export function TimeFields({ item }: { item: BookingItem }) {
  const isCustomised = useIsDurationCustomised({ bookingItemKey: item.key });
  // Shown below only if isCustomised is truthy, which requires the usual segments to be known.
  // Before that, this is worked out from undefined segments and isn't displayed.
  const usual = mainTimeOf({ bookingTimeSegments: useUsualSegments(item) });
  const time = useServiceTimeSegments({
    serviceTimeSegments: (item.bookingTimeSegments ?? []).map(toCatalogSegment),
    // A change to one segment replaces the item's whole list. Positions are numbered again from 1,
    // so adding or removing a segment leaves no gap or duplicate, and the minimum duration is set
    // to the segment's new duration.
    setServiceTimeSegments: (changed) =>
      appointmentChangeLogStore.updateBookingItem(operation('durationWasChanged'))(item.key, {
        bookingTimeSegments: changed.map((segment, index) =>
          mapDurationSegment({
            ...segment,
            minDurationInSeconds: segment.durationInSeconds,
            sortingId: index + 1,
          }),
        ),
      }),
  });
  // With more than one segment, rows replace the single duration select, which can edit just
  // segment 0. The start field then no longer shares its line with the duration.
  const hasExtraTime = time.timeSegments.length > 1;

  return (
    <>
      <FieldWithHints>
        <div className={hasExtraTime ? undefined : pair}>
          <StartField item={item} />
          {!hasExtraTime && (
            <Select
              label={__('Duration')}
              value={mainTimeOf(item)}
              onChange={({ target }) =>
                time.updateTimeSegment(0, { durationInSeconds: Number(target.value) })
              }
            >
              {getServiceDurationOptions(mainTimeOf(item)).map(({ value, text }) => (
                <Select.Option key={value} value={value}>
                  {text}
                </Select.Option>
              ))}
            </Select>
          )}
        </div>
        <TimeHints item={item} />
      </FieldWithHints>
      <div className={segments}>
        {hasExtraTime && (
          <TimeSegmentRows time={time} addOnSeconds={sumServiceAddOnDurations(item.serviceAddOns)} />
        )}
        {isCustomised && (
          <Text font="body-xs-regular" color="neutralFaded">
            {__('Custom duration. This service usually takes %{duration}.', {
              duration: formatDuration({ seconds: usual }),
            })}
          </Text>
        )}
        <div className={start}>
          <AddExtraTimeMenu onAdd={time.addTimeSegment} />
        </div>
      </div>
    </>
  );
}
