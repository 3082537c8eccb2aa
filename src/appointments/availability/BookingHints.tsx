/*
 * Draws the warnings for a booking item's time, team member and resources. Each hint goes through
 * BookingHintWarning, which draws nothing for falsy children, so the result of a condition can be
 * passed to it directly. TimeHints and ResourceHints read the same conflicts by the item's key and
 * divide them by type, so that a missing resource isn't also reported as a taken time.
 */
import type { ReactNode } from 'react';
import { useClock } from '#src/appointments/booking-flow/useClock.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { useCanEmployeeProvideServices } from '#src/appointments/booking-items/itemEmployees.ts';
import { countDeletedResources } from '#src/appointments/booking-items/itemResources.ts';
import { __, n__ } from '#src/appointments/texts.ts';
import { useResourcesDict } from '#src/catalog/shared/locationResources.ts';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useItemConflicts, useServiceUnavailableHint } from './scheduleConflictsStore.ts';

const row = css({ display: 'flex', alignItems: 'center', gap: '75', color: 'foreground.warning' });

export function BookingHintWarning({ children }: { children?: ReactNode }) {
  // Without this, a condition that gives false would leave a row with only the icon.
  if (!children) return null;
  return (
    <output className={row}>
      <WarningIcon size="s" color="warning" />
      <Text as="span" font="body-xs-regular" color="warning" qaType="booking-hints-field-label-warning">
        {children}
      </Text>
    </output>
  );
}

export function NotAvailableHint({
  selectedTime,
  hasAvailableTimes,
}: {
  /**
   * Already formatted for display.
   */
  selectedTime: string;
  /**
   * When false, the text speaks of the whole day and the selected time isn't used.
   */
  hasAvailableTimes: boolean;
}) {
  return (
    <BookingHintWarning>
      {hasAvailableTimes
        ? __('Not available at %{selectedTime}', { selectedTime })
        : __('Not available on this day')}
    </BookingHintWarning>
  );
}

export function TimeHints({ item }: { item: BookingItem }) {
  const { formatTime } = useClock();
  const found = useItemConflicts(item.key);
  // Conflicts of these two types alone leave isTaken false; one of another type is enough to make
  // it true. RESOURCE_UNAVAILABLE has its own text in ResourceHints.
  const isTaken = found?.conflicts.some(
    ({ conflictType }) =>
      conflictType !== 'OUTSIDE_SERVICE_SCHEDULE' && conflictType !== 'RESOURCE_UNAVAILABLE',
  );
  // isTaken can only be true if `found` exists, which is what the assertion below relies on. The
  // hook in the second hint stands outside any condition, so it runs on every render, as React
  // requires.
  return (
    <>
      {isTaken && (
        <NotAvailableHint
          selectedTime={formatTime(item.startInSeconds ?? 0)}
          hasAvailableTimes={found!.fitsThatDay}
        />
      )}
      <BookingHintWarning>{useServiceUnavailableHint({ bookingItemKey: item.key })}</BookingHintWarning>
    </>
  );
}

export function EmployeeHint({ item: { key, employeeId, employeeName } }: { item: BookingItem }) {
  // Gives a function that is asked about one employee. While nobody is chosen it isn't called, and
  // there is no hint.
  const provides = useCanEmployeeProvideServices({ bookingItemKey: key });
  return (
    <BookingHintWarning>
      {employeeId &&
        !provides(employeeId) &&
        __('%{name} doesn’t provide this service', { name: employeeName ?? '' })}
    </BookingHintWarning>
  );
}

export function ResourceHints({ item }: { item: BookingItem }) {
  // Undefined when the item has no recorded conflicts, which shows no hint.
  const isTaken = useItemConflicts(item.key)?.conflicts.some(
    ({ conflictType }) => conflictType === 'RESOURCE_UNAVAILABLE',
  );
  const deleted = countDeletedResources(item.resourceId, item.resourceSelections, useResourcesDict());
  // The two hints are independent and can both show: one depends on the time, the other on
  // resources that no longer exist.
  return (
    <>
      <BookingHintWarning>{isTaken && __('The resource isn’t available at this time')}</BookingHintWarning>
      <BookingHintWarning>
        {deleted > 0 &&
          n__('%{count} resource has been deleted', '%{count} resources have been deleted', deleted)}
      </BookingHintWarning>
    </>
  );
}
