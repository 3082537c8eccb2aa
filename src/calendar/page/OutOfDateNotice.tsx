import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { onlyInReach } from '#src/design-system/foundations/onlyInReach.ts';
import { calendarPayloadStore } from '#src/calendar/data/calendarPayloadStore.ts';
import { closedDatesStore } from '#src/calendar/data/closedDatesStore.ts';
import { retryCalendar } from '#src/calendar/data/loadCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { useCatchUp } from './useCatchUp.ts';

// Lies over the grid, so that nothing moves under the pointer when the notice comes and goes, and at its start, where
// no drawer covers it.
const notice = css(onlyInReach, {
  position: 'absolute',
  zIndex: 100,
  insetBlockStart: '[64px]',
  insetInline: '100',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  width: '[fit-content]',
  paddingBlock: '100',
  paddingInline: '[16px 8px]',
  borderRadius: 'l',
  background: 'background.warningFaded',
  boxShadow: 'elevated',
  textStyle: 'body.xs.regular',
});

/** Warns that the days on the screen couldn't be refreshed and may be out of date. */
export function OutOfDateNotice() {
  const isOutOfDate = calendarPayloadStore((payload) => payload.isOutOfDate);
  const areClosedDaysMissing = closedDatesStore(({ error }) => Boolean(error));
  useCatchUp(isOutOfDate || areClosedDaysMissing, retryCalendar);
  if (!isOutOfDate && !areClosedDaysMissing) return null;
  return (
    <div role="alert" className={notice}>
      <WarningIcon size="s" />
      {isOutOfDate
        ? __('The calendar may be out of date.')
        : __('The calendar may be out of date. Closed days may be missing.')}
      <Button variant="secondary" size="s" onAction={retryCalendar}>
        {__('Try again')}
      </Button>
    </div>
  );
}
