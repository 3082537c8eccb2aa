/*
 * Builds the REST actions for requests that change employees, binds them to the store and wraps
 * them in functions for the team screens. Four of the commands POST a JSON:API document made by
 * one shared helper, while moving somebody is a PATCH whose document is put together at the call.
 * Inviting also passes through a write-key helper, so its request carries an idempotency key.
 */
import { createWriteKeys } from '#src/core/graphql/writeKeys.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { TeamCommand } from '#src/team/wire.ts';

/**
 * Returns a pair of operation name and options, and `as const` keeps 'create' a literal type
 * instead of widening it to string.
 */
const command = (type: string) =>
  [
    'create',
    {
      // For 'employee-archive-requests' the body is { data: { type: 'employee-archive-requests',
      // attributes } }.
      makeApiParams: ([attributes]: readonly [attributes: TeamCommand]) => ({
        httpMethod: 'POST',
        body: { data: { type, attributes } },
      }),
    },
  ] as const;

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          archive: { url: 'employee-archive-requests', operations: [command('employee-archive-requests')] },
          restoration: {
            url: 'employee-restore-requests',
            operations: [command('employee-restore-requests')],
          },
          deletion: {
            url: 'employee-deletion-requests',
            operations: [command('employee-deletion-requests')],
          },
          invitation: {
            url: 'employee-invitation-requests',
            operations: [command('employee-invitation-requests')],
          },
          place: { url: 'employees/:id/place', operations: ['patch'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'team-commands-api',
  ),
);

// The answers contain everybody who was changed.
export const archiveTeamMembers = api.createArchive;
/**
 * Takes bare ids and wraps them as the attributes, whereas archiving takes the whole attributes
 * object because it also sends replacements and a confirmation.
 */
export const restoreTeamMembers = (employeeIds: readonly string[]) => api.createRestoration({ employeeIds });
export const deleteTeamMembers = (employeeIds: readonly string[]) => api.createDeletion({ employeeIds });

const { withKey } = createWriteKeys<readonly string[]>(() => false);
/** The key keeps a retry after a lost answer from sending a second email. */
export const inviteTeamMembers = (employeeIds: readonly string[]) =>
  withKey(employeeIds, (idempotencyKey) => api.createInvitation({ employeeIds, idempotencyKey }));

/** Moves a team member to the place of the person with this sorting id. */
export const moveTeamMember = (id: string, sortingId: number) =>
  api.patchPlace(id, { data: { type: 'employee-places', attributes: { sortingId } } });
