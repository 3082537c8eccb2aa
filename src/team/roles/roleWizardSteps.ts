/**
 * These ids are the last segment of the wizard's addresses.
 */
export const PERMISSION_ROLE_WIZARD_STEP_IDS = {
  NAME: 'add-permission-role',
  PERMISSIONS: 'choose-permissions',
  TEAM_MEMBERS: 'choose-team-members',
} as const;
