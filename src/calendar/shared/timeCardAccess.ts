interface TimeCard {
  showTimeCard: boolean;
  timesheetsEnabled: boolean;
  timesheetsResolved: boolean;
  permissionsResolved: boolean;
  canEditOtherTeamMemberTimesheets: boolean;
  currentEmployeeId?: string;
  bookableAssetId: string;
}

/** Whether a team member's column can open their time card; "pending" until this is known. */
export function getTimeCardAccess(card: TimeCard): 'allowed' | 'denied' | 'pending' {
  if (!card.showTimeCard || (card.timesheetsResolved && !card.timesheetsEnabled)) return 'denied';
  if (!card.permissionsResolved) return 'pending';
  if (!card.canEditOtherTeamMemberTimesheets) {
    if (!card.currentEmployeeId) return 'pending';
    if (card.currentEmployeeId !== card.bookableAssetId) return 'denied';
  }
  return card.timesheetsResolved ? 'allowed' : 'pending';
}
