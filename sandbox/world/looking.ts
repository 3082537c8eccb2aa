/**
 * Sign-ins that are in progress are valid for minutes. After a restart they begin again, and their codes are never
 * stored. A code that a refused request has tried stays used up.
 */
const MOMENTARY = new Set([
  'oneTimeCodes',
  'otpFlows',
  'twoFactorRuns',
  'socialTokens',
  'teamChatTokens',
  'supportTokens',
  'supportCodes',
  'ledgerGrants',
  'metaGrants',
]);

export const isMomentary = (table: string) => MOMENTARY.has(table);

/** What changes although somebody only looks around: whole tables, or attributes of their rows. */
const LOOKING: Record<string, true | readonly string[]> = {
  balanceWarnings: true,
  cookieConsents: true,
  employeeChecklists: true,
  guideProgress: true,
  pinBrowsers: true,
  receivedWrites: true,
  reportFilterCodes: true,
  staffNotificationReadings: true,
  trustedDevices: true,
  accounts: ['alertsReadAt', 'featureAnnouncements'],
  businesses: ['genericFeatureAnnouncements'],
  employees: ['calendarTipsReadAt'],
  conversations: ['teamReadAt', 'unreadCount', 'isMarkedUnread'],
};

export function isOnlyLooking(table: string, before: object | undefined, after: object | undefined): boolean {
  const looking = LOOKING[table];
  if (looking === true || isMomentary(table)) return true;
  if (!before || !after) return before === after;
  const [old, now] = [before, after] as Record<string, unknown>[];
  return Object.keys({ ...old, ...now }).every(
    (name) => looking?.includes(name) || old![name] === now![name],
  );
}
