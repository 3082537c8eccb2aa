// Links to the role wizard, and from there back to the form of a person who needed a new role.
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { fallback, object, optional, string } from 'valibot';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { navigateBack, navigateBackThen, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { PERMISSION_ROLE_WIZARD_STEP_IDS } from './roleWizardSteps.ts';

export const DUPLICATE_FROM = 'duplicateFrom';
/** The parameter with which the wizard returns the new role's id. */
export const NEW_ROLE_ID = 'newRoleId';

const CONTEXT_KEY = 'quorvelPartners.permissionRole.wizard.redirectContext';
const WIZARD_PATH = `${SETTINGS_PATHS.PERMISSION_ROLES}/${PERMISSION_ROLE_WIZARD_STEP_IDS.NAME}`;

export interface PermissionRoleWizardRedirectContext {
  /** The address that the wizard returns to. */
  redirectUrl: string;
  /** The person who gets the new role. Empty for somebody who hasn't been saved yet. */
  employeeId: string;
}

const text = fallback(optional(string()), undefined);
const CONTEXT = object({ redirectUrl: text, employeeId: text });

export const readPermissionRoleWizardRedirectContext = (): Partial<PermissionRoleWizardRedirectContext> =>
  readStoredJson(CONTEXT_KEY, CONTEXT, safeSessionStorage) ?? {};

/** Whether the wizard was opened for one person. It then has no step for choosing people. */
export const hasPermissionRoleWizardRedirectContext = () => safeSessionStorage.get(CONTEXT_KEY) !== '';

const forgetContext = () => safeSessionStorage.remove(CONTEXT_KEY);

/** From the settings. With a role's id it begins with a copy of that role. */
export function openPermissionRoleWizard(duplicatedRoleId?: string) {
  forgetContext();
  const query = duplicatedRoleId && `?${new URLSearchParams({ [DUPLICATE_FROM]: duplicatedRoleId })}`;
  navigateTo(WIZARD_PATH + (query ?? ''));
}

/** Opens the wizard from a person's form. It returns there with the new role's id as `NEW_ROLE_ID` in the query. */
export function openPermissionRoleWizardFor(context: PermissionRoleWizardRedirectContext) {
  safeSessionStorage.set(CONTEXT_KEY, JSON.stringify(context));
  navigateTo(WIZARD_PATH);
}

/** Closes the wizard, with a role that was made or without. */
export function leavePermissionRoleWizard(newRoleId?: string) {
  const redirectUrl = getSafeRedirectPath(readPermissionRoleWizardRedirectContext().redirectUrl, '');
  forgetContext();
  if (!redirectUrl) return navigateBack(SETTINGS_PATHS.PERMISSION_ROLES, { strict: true });
  if (!newRoleId) return navigateBack(redirectUrl, { strict: true });
  const [path, query] = redirectUrl.split('?');
  const params = new URLSearchParams(query);
  params.set(NEW_ROLE_ID, newRoleId);
  navigateBackThen(redirectUrl, () => redirectTo(`${path}?${params}`));
}
