/**
 * Names the actions that can be offered on a team member and derives their union type from the
 * object, so a new entry also demands one in a `Record` keyed by that type. The list's selection
 * leaves out `ResetPinCode`, which a caller has to allow explicitly.
 */
export const TEAM_MEMBER_ACTIONS = {
  Edit: 'edit',
  ViewCalendar: 'viewCalendar',
  ViewWorkingHours: 'viewWorkingHours',
  AddTimeOff: 'addTimeOff',
  CreateBookingLink: 'createBookingLink',
  Archive: 'archive',
  Unarchive: 'unarchive',
  PermanentDelete: 'permanentDelete',
  ResendInvite: 'resendInvite',
  SendInvite: 'sendInvite',
  ResetPinCode: 'resetPinCode',
  EditPermissionRole: 'editPermissionRole',
} as const;
export type TeamMemberAction = (typeof TEAM_MEMBER_ACTIONS)[keyof typeof TEAM_MEMBER_ACTIONS];

const IS = TEAM_MEMBER_ACTIONS;

/** The actions in the rows of the list, in this order. */
export const TEAM_LIST_ALLOWED_ACTIONS: readonly TeamMemberAction[] = [
  IS.Edit,
  IS.EditPermissionRole,
  IS.ViewCalendar,
  IS.ViewWorkingHours,
  IS.AddTimeOff,
  IS.CreateBookingLink,
  IS.Archive,
  IS.ResendInvite,
  IS.SendInvite,
  IS.Unarchive,
  IS.PermanentDelete,
];
