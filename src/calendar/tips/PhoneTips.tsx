import { useEffect, useState } from 'react';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { currentEmployeeOf } from '#src/core/entities/userAccountSelectors.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { highestLayer } from '#src/design-system/overlay/layerStack.ts';

const CalendarTips = loadableWithRetry(() => import('./CalendarTips.tsx'));

const getEmployee = createOrmSelector(currentEmployeeOf);
let wereOffered = false;

/** True on a phone for people who have never read the tips, and only once per page load. */
export function shouldShowCalendarTips(): boolean {
  const employee = getEmployee(store.getState());
  if (wereOffered || !deviceDetails.platformDetails.isMobile() || !employee || employee.calendarTipsReadAt)
    return false;
  wereOffered = true;
  return true;
}

/** Gestures are invisible, so the tips show them once, but not to people who came to open a drawer. */
export function PhoneTips() {
  const [isOpen, setIsOpen] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => !highestLayer() && shouldShowCalendarTips() && setIsOpen(true));
    return () => cancelAnimationFrame(frame);
  }, []);
  return (
    isOpen && (
      <AsideBoundary>
        <CalendarTips onClose={() => setIsOpen(false)} />
      </AsideBoundary>
    )
  );
}
