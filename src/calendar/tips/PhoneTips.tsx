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

/** True for somebody on a phone who has never read the tips, and only once for each load of the page. */
export function shouldShowCalendarTips(): boolean {
  const employee = getEmployee(store.getState());
  if (wereOffered || !deviceDetails.platformDetails.isMobile() || !employee || employee.calendarTipsReadAt)
    return false;
  wereOffered = true;
  return true;
}

/** Gestures can't be seen, so they are shown once. Whoever came for a drawer is left to it. */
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
