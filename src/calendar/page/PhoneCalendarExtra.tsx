import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { phoneCalendarExtras } from '#src/calendar/shared/calendarOffers.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import { useCalendarParams } from '#src/calendar/state/useCalendar.ts';

/** What other areas show on the calendar on a phone. A narrow desktop window doesn't show it. */
export function PhoneCalendarExtra() {
  const employeeId = calendarSettingsStore(({ currentEmployeeId }) => currentEmployeeId);
  const { locationId } = useCalendarParams();
  if (!deviceDetails.platformDetails.isMobile() || !employeeId || !locationId) return null;
  return phoneCalendarExtras.map((Extra, index) => (
    <AsideBoundary key={index}>
      <Extra employeeId={employeeId} locationId={locationId} />
    </AsideBoundary>
  ));
}
