/*
 * Builds the addresses of modals about team members and reads the people back from them. The ids
 * travel in the `employeeIds` query parameter, joined by commas, so the builder, the hook and the
 * closing function have to agree on that name.
 */
import { getModalRouteUrl, modalRoutePath } from '#src/core/routing/modalUrl.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { TEAM_MEMBER_MODALS } from '#src/team/paths.ts';

export function teamModalUrl(
  modal: string,
  employeeIds: readonly string[],
  values?: Parameters<ReturnType<typeof getModalRouteUrl>>[0],
) {
  const url = getModalRouteUrl(modal)(values);
  // The address may have a query already: `/a?b=1` with the ids 7 and 8 becomes
  // `/a?b=1&employeeIds=7,8`.
  return `${url}${url.includes('?') ? '&' : '?'}employeeIds=${employeeIds.join()}`;
}

const buildUrl = (word: string) => (employeeIds: readonly string[]) => teamModalUrl(word, employeeIds);

export const buildArchiveTeamMembersUrl = buildUrl(TEAM_MEMBER_MODALS.ARCHIVE);
export const buildDeleteTeamMembersUrl = buildUrl(TEAM_MEMBER_MODALS.DELETE);
export const buildEditPermissionRoleUrl = buildUrl(TEAM_MEMBER_MODALS.EDIT_PERMISSION_ROLE);
export const buildSetCommissionsUrl = buildUrl(TEAM_MEMBER_MODALS.BULK_COMMISSIONS);

/** The ids of the people that the open modal is about. */
export const useNamedEmployees = () => (useAddressParam('employeeIds') ?? '').split(',').filter(Boolean);

/** Closes the modal and removes its people from the query. */
export function leaveTeamModal(word: string) {
  // Without a `?`, `search` is undefined and the query starts out empty.
  const [path, search] = modalRoutePath(word).split('?');
  const query = new URLSearchParams(search);
  query.delete('employeeIds');
  // Other parameters survive, and no bare `?` is left behind when there are none.
  returnTo(query.size ? `${path}?${query}` : path!);
}
