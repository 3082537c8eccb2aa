import { useEffect, useRef, useState } from 'react';
import { ZERO_BALANCE_WARNING } from '#src/communication/paths.ts';
import { answering, isSnoozed } from '#src/communication/zero-balance-warning/snooze.ts';
import { automatedMessages_isZeroBalanceWarningDue } from '#src/communication/zero-balance-warning/zeroBalanceWarning.graphql.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { ALERTS_SEGMENT, hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { withoutModals } from '#src/core/routing/modalPlaces.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';

/** A person with an open drawer or dialog is in the middle of something. */
const isFree = ({ pathname }: { pathname: string }) =>
  !hasDrawerPath(pathname) &&
  !pathname.includes(ALERTS_SEGMENT) &&
  !pathname.startsWith(AUTOMATED_MESSAGES_PATHS.ROOT) &&
  withoutModals(pathname) === pathname;

/** The person's latest answer counts, even while it is still being sent. */
async function readIsDue() {
  await answering.last;
  return !isSnoozed() && (await readOrThrow(automatedMessages_isZeroBalanceWarningDue, {})).isDue;
}

const isOpen = ({ pathname }: { pathname: string }) => pathname.includes(ZERO_BALANCE_WARNING);

/** Opens the warning once a message couldn't be paid, and the person can look at it. */
export default function ZeroBalanceWatch() {
  const [round, setRound] = useState(0);
  const openedIn = useRef<number>(null);
  const { data: isDue } = useNewestRead(round, readIsDue);
  // Several messages may fail in a row. A person who is looking at the warning already knows.
  const isTold = useLocationValue(isOpen);
  useTableChanges(['balanceWarnings'], () => isTold || setRound((last) => last + 1));
  const mayOpen = useLocationValue(isFree) && isDue === true;
  useEffect(() => {
    if (!mayOpen || openedIn.current === round) return;
    openedIn.current = round;
    navigateTo(getModalRouteUrl(ZERO_BALANCE_WARNING)(), { userState: { from: location.href } });
  }, [mayOpen, round]);
  return null;
}
