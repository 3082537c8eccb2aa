/*
 * Defines the setup's steps and their addresses, which the wizard, the skeleton and the navigation
 * share. A step's id is also the last part of its address, so changing the id changes the address
 * too.
 */
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { isBelow } from '#src/shared-ui/wizard/stepAddresses.ts';

export { useWizardContext as useSetupWizard } from '#src/shared-ui/wizard/WizardContext.ts';

export const SETUP_STEPS = {
  LOCK_SCREEN: 'lock-screen',
  TEAM_MEMBERS: 'team-members',
  SUMMARY: 'summary',
} as const;

/** "next-button", "close-button" and "progress-bar" come with `WizardStepFrame`. */
export const SETUP_WIZARD_QA = {
  ROOT: 'pin-switching-setup-wizard',
  PAGE_TITLE: 'page-title',
  SUCCESS_TITLE: 'success-title',
  TEAM_MEMBER_SUMMARY_TEXT: 'team-member-summary-text',
  LOCK_SCREEN_CONFIGURATION_SUMMARY_TEXT: 'lock-screen-configuration-summary-text',
} as const;

const setupStepPath = (step: string) => `${SETTINGS_PATHS.PIN_SWITCHING}/${step}`;

/**
 * Covers a step's address and what lies below it, but not the settings page, which is the parent
 * of the steps.
 */
export const isInSetup = (path: string) =>
  Object.values(SETUP_STEPS).some((step) => isBelow(path, setupStepPath(step)));

export const navigateToPinSwitchingSetup = () => navigateTo(setupStepPath(SETUP_STEPS.LOCK_SCREEN));
export const leavePinSwitchingSetup = () => navigateBack(SETTINGS_PATHS.PIN_SWITCHING, { strict: true });
