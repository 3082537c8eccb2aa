/*
 * Shows the compact time card with a button that hides it. The dismissal is tied to the
 * timesheet's id and status, so the next status brings the card back. `OwnTimesheet` has to stay
 * outside, because the inner component reads the loaded timesheet to build that key.
 */
import { useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { useTimesheet } from '#src/team/timesheets/TimesheetProvider.tsx';
import { dismissTimeBanner, isTimeBannerDismissed } from './dismissedTimeBanners.ts';
import { OwnTimesheet } from './OwnTimesheet.tsx';
import { TimeCard } from './TimeCard.tsx';

/**
 * The children may render nothing, and the padding would then leave an empty strip above the
 * calendar.
 */
const place = css({ padding: '[0 12px 12px]', '&:empty': { display: 'none' } });

/** Once dismissed, the card stays hidden until the timesheet's status changes. */
function DismissableTimeCard() {
  const { timesheet } = useTimesheet();
  const bannerId = `${timesheet?.timesheetId} ${timesheet?.status}`;
  const [dismissed, setDismissed] = useState<string>();
  if (dismissed === bannerId || isTimeBannerDismissed(bannerId)) return null;

  function dismiss() {
    dismissTimeBanner(bannerId);
    // The stored dismissal is read during rendering, and this state update causes that rendering
    // at once.
    setDismissed(bannerId);
  }
  return <TimeCard isCompact onDismiss={dismiss} />;
}

/** The time card over the calendar on a phone. */
const PhoneTimeCard = () => (
  <div className={place}>
    <OwnTimesheet>
      <DismissableTimeCard />
    </OwnTimesheet>
  </div>
);
export default PhoneTimeCard;
