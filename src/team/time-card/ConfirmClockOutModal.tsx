/*
 * Asks for confirmation before a shift ends. ClockDialog finds the timesheet, and the time since
 * clocking in then chooses the content: Question for an ordinary shift, ForgottenClockOut for one
 * longer than LONGEST_SHIFT. Question clocks out without giving a time, whereas the other asks for
 * one first. Both report through useClockAnswer and close with clockOutModal.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { momentOf } from '#src/team/timesheets/timesheetMoments.ts';
import { useNow } from '#src/core/hooks/useNow.ts';
import { LONGEST_SHIFT } from '#src/team/wire.ts';
import { getShiftEndMessage } from './cardTexts.tsx';
import { ClockDialog, ClockQuestion, useClockAnswer } from './ClockDialog.tsx';
import { clockOutModal } from './clockModalUrls.ts';
import { useShiftCountdown, useTimeZone } from './countdowns.ts';
import { ForgottenClockOut } from './ForgottenClockOut.tsx';
import { useCardFormats } from './useCardFormats.ts';
import { useClock } from './useClock.ts';

function Question({ timesheet }: { timesheet: Timesheet }) {
  // Chooses between the two texts below: with a value the message is about the scheduled end,
  // without one it names the current time.
  const { timeToEnd } = useShiftCountdown(timesheet);
  const timeZone = useTimeZone();
  const { formatTimeFn, locationName } = useCardFormats(timesheet);
  const own = useSelector(employeeSelectors.getCurrentEmployee);
  // The timesheet may belong to a team member, since ClockDialog also accepts an employee from the
  // query.
  const member = useSelector(employeeSelectors.getEmployeeDict)[timesheet.employeeId];
  const { clockOut, isLocating } = useClock(timesheet);
  const { answer, failure } = useClockAnswer(clockOutModal.close);
  const { scheduledShiftEndTime } = timesheet;
  // Taken in the time zone from useTimeZone and not the device's own, so it can be compared with
  // the times on the card.
  const currentTime = formatTimeFn(momentIn(timeZone).toPlainTime().toString());
  const endTime = scheduledShiftEndTime ? formatTimeFn(scheduledShiftEndTime) : '';

  // The undefined argument means that no end time was entered. The member's name is passed to the
  // message only for somebody else's shift; for your own it is left out.
  return (
    <ClockQuestion
      isLocating={isLocating}
      failure={failure}
      onClose={clockOutModal.close}
      action={
        <Button
          onAction={() => answer(clockOut(undefined), __('We couldn’t clock you out. Please try again.'))}
        >
          {__('Clock out')}
        </Button>
      }
    >
      {timeToEnd ? (
        <>
          <Text font="body-l-regular">
            {getShiftEndMessage(timeToEnd, member?.id === own?.id ? undefined : member?.name)}
          </Text>
          <Text color="neutralFaded" css={{ marginBlockStart: '50' }}>
            {__('%{endTime} at %{locationName}', { endTime, locationName })}
          </Text>
        </>
      ) : (
        <Text font="body-m-regular">
          {__('You will be clocked out at %{currentTime} at %{locationName}', { currentTime, locationName })}
        </Text>
      )}
    </ClockQuestion>
  );
}

function ConfirmClockOut({ match }: RoutedModalProps) {
  const timeZone = useTimeZone();
  // Renewed every minute, so a dialog left open can pass the limit and change from the plain
  // question to the one about a forgotten shift.
  const now = useNow(60_000);
  // If the clock-in can't be turned into a moment, now stands in for it. The difference is then 0,
  // and the shift isn't taken for a forgotten one.
  const isForgotten = ({ clockInDate: date, clockInTime: time }: Timesheet) =>
    now - (momentOf({ date, time }, timeZone) ?? now) > LONGEST_SHIFT;
  // The title is hidden where the content already says enough: when the shift has a scheduled end,
  // or when ForgottenClockOut asks its own question.
  return (
    <ClockDialog
      qaType="confirm-clock-out-modal"
      title={__('Are you ready to clock out?')}
      isTitleHidden={(timesheet) => Boolean(timesheet.scheduledShiftEndTime) || isForgotten(timesheet)}
      locationId={match.params.locationId}
      onClose={clockOutModal.close}
    >
      {(timesheet) =>
        isForgotten(timesheet) ? (
          <ForgottenClockOut timesheet={timesheet} />
        ) : (
          <Question timesheet={timesheet} />
        )
      }
    </ClockDialog>
  );
}
ConfirmClockOut.displayName = 'Timesheets.ConfirmClockOutModal';

export const ConfirmClockOutModal = createModalRoute(
  ConfirmClockOut,
  TIMESHEET_MODAL_PATHS.CONFIRM_CLOCK_OUT,
  'locationId',
);
