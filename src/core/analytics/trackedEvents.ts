/** The events that features may send: the method of `ampli`, and the name under which it is recorded. */
export const TRACKING_PLAN = {
  addTeamMemberCompleted: 'Add Team Member Completed',
  aiBlastContentClicked: 'AI Blast Content Clicked',
  aiBlastContentUndoClicked: 'AI Blast Content Undo Clicked',
  checkoutSaved: 'Checkout Saved',
  errorShown: 'Error Shown',
  kycStarted: 'KYC Started',
  learnMoreClicked: 'Learn More Clicked',
  performanceDrawerViewChanged: 'Performance Drawer View Changed',
  scheduledShiftsPageViewed: 'Scheduled Shifts Page Viewed',
  scheduledShiftsSorted: 'Scheduled Shifts Sorted',
  serviceAddOnAddNewGroupClicked: 'Service Add On Add New Group Clicked',
  serviceFormMenuItemClicked: 'Service Form Menu Item Clicked',
} as const;
