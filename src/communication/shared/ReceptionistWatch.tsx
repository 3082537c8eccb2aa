import { useEffect, useRef } from 'react';
import {
  RECEPTIONIST_ADD_ON_PATH,
  RECEPTIONIST_MODALS,
  RECEPTIONIST_PATHS,
  RECEPTIONIST_SETTINGS_PATHS,
} from '#src/communication/paths.ts';
import { detectEscalationLoop } from '#src/communication/receptionist/agentRules.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { ALERTS_SEGMENT, hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { withoutModals } from '#src/core/routing/modalPlaces.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import {
  balanceWarningFor,
  isBalanceWarningSnoozed,
} from '#src/communication/receptionist-warnings/balanceWarning.ts';
import { isEscalationLoopWarningSnoozed } from '#src/communication/receptionist-warnings/escalationLoop.ts';
import { receptionist_warningSigns } from '#src/communication/receptionist-warnings/warningSigns.graphql.ts';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';

/** These pages already show what the warning says, or are where more is bought. */
const OWN_PAGES = [
  AUTOMATED_MESSAGES_PATHS.ROOT,
  RECEPTIONIST_PATHS.ROOT,
  RECEPTIONIST_ADD_ON_PATH,
  ...Object.values(RECEPTIONIST_SETTINGS_PATHS),
];

/** A person with an open drawer or dialog is in the middle of something. */
const isFree = ({ pathname }: { pathname: string }) =>
  !OWN_PAGES.some((page) => pathname.startsWith(page)) &&
  !hasDrawerPath(pathname) &&
  !pathname.includes(ALERTS_SEGMENT) &&
  withoutModals(pathname) === pathname;

/** The modal that is due, as it stands in the address. */
async function readWarning(): Promise<string | null> {
  const { agents, usage } = await readOrThrow(receptionist_warningSigns, {});
  if (!agents.length) return null;
  if (detectEscalationLoop(agents).hasLoop && !isEscalationLoopWarningSnoozed())
    return RECEPTIONIST_MODALS.TRANSFER_LOOP;
  const warning = balanceWarningFor(usage.balance);
  return warning && !isBalanceWarningSnoozed(warning) ? `${RECEPTIONIST_MODALS.BALANCE}/${warning}` : null;
}

/** Opens a warning once there is one, and the person can look at it. */
export default function ReceptionistWatch() {
  const { data: warning } = useNewestRead('warning', readWarning);
  const opened = useRef<string>(null);
  const due = useLocationValue(isFree) ? warning : null;
  useEffect(() => {
    // Another warning may have opened in this moment: this one waits until it is closed.
    if (!due || opened.current === due || !isFree(currentHistory().location)) return;
    opened.current = due;
    navigateTo(getModalRouteUrl(due)(), { userState: { from: location.href } });
  }, [due]);
  return null;
}
