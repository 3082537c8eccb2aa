/*
 * Talks to the calendar sync endpoints and keeps the held settings in step with their answers.
 * Reads replace the store's whole list, creating and changing merge into it, and removals take
 * entries out once the server has agreed. Because a request may outlast a workspace switch, reads
 * and merges check the held or wanted workspace before they write. Connecting a Google account
 * comes before creating a Google sync, as it yields the authId that the sync's request needs.
 */
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { type SyncDirection, GOOGLE_CALENDAR_SCOPE } from '#src/accounts/calendar-sync/wire.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { GoogleAuth } from './calendarSyncCommands.ts';
import { normaliseCalendarSyncSettings, type SettingResource } from './CalendarSyncSetting.ts';
import { calendarSyncSettingsStore as held } from './calendarSyncSettingsStore.ts';

const SCOPES = [
  GOOGLE_CALENDAR_SCOPE,
  'https://www.googleapis.com/auth/userinfo.profile',
  'https://www.googleapis.com/auth/userinfo.email',
];

/** Opens Google's window. Its answer contains the code that lets the services act while the person is away. */
async function requestGoogleCalendarAccess() {
  const { askGoogle } = await import('#src/accounts/social/signInServices.ts');
  return askGoogle({ scopes: SCOPES, grantOfflineAccess: true });
}

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          setting: { url: 'calendar-sync-settings', operations: ['list', 'create', 'patch', 'delete'] },
          batch: { url: 'calendar-sync-settings-batch', operations: ['create'] },
          auth: { url: 'calendar-sync-auths', operations: ['create', 'delete'] },
          employee: { url: 'calendar-sync-employees', operations: ['list'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'calendar-sync-api',
  ),
);

interface SettingsAnswer {
  data: SettingResource | SettingResource[];
}

/**
 * Names the workspace a request is for and turns off the store update of the API actions; the
 * settings go into their own store instead.
 */
const aimedAt = (providerId: string) => ({ __pid: providerId, updateStore: false });
/**
 * An answer holds one setting or a list. Wrapping and flattening gives a list in both cases: a
 * becomes [a], and [a, b] stays [a, b].
 */
const settingsOf = ({ body }: { body: SettingsAnswer }) => normaliseCalendarSyncSettings([body.data].flat());
const read = (providerId: string) =>
  api.readSettingList<SettingsAnswer>(aimedAt(providerId)).then(settingsOf);

/**
 * The workspace asked for last. If 5 is loaded and then 7, the answer for 5 finds '7' here and is
 * not stored.
 */
let wantedProviderId: string | undefined;

/** A late answer for the previous workspace is dropped. */
export async function loadCalendarSyncSettings(providerId: string) {
  wantedProviderId = providerId;
  const loaded = await read(providerId);
  if (wantedProviderId === providerId) held.setForProvider(providerId, loaded);
}

/** Updates the statuses. Answers from before a change or a workspace switch are dropped. */
export async function refreshCalendarSyncSettings(providerId: string) {
  // Compared by identity after the read: a write to the store in the meantime puts a new state
  // object in place, even if the settings look the same.
  const before = held.getState();
  const loaded = await read(providerId);
  if (held.getState() === before && before.providerId === providerId) held.setForProvider(providerId, loaded);
}

/**
 * Merges saved settings only if their workspace is still the held one, but returns them either
 * way, since the wizard needs them for its success page.
 */
function keep(providerId: string, answer: { body: SettingsAnswer }) {
  const saved = settingsOf(answer);
  if (held.getState().providerId === providerId) held.upsertMany(saved);
  return saved;
}

export async function createCalendarSyncSettings(providerId: string, request: { data: { type: string } }) {
  // The type in the body and the endpoint have to agree; a type other than
  // 'calendar-sync-settings' is sent as a batch.
  const create = request.data.type === 'calendar-sync-settings' ? api.createSetting : api.createBatch;
  return keep(providerId, await create<SettingsAnswer>(request, aimedAt(providerId)));
}

export interface SettingChanges {
  name?: string;
  syncDirection?: SyncDirection;
  externalUrl?: string;
  showsClientNames?: boolean;
}

/** The sync then runs again, even if nothing has changed. */
export async function changeCalendarSyncSetting(providerId: string, id: string, attributes: SettingChanges) {
  const request = { data: { type: 'calendar-sync-settings', id, attributes } };
  keep(providerId, await api.patchSetting<SettingsAnswer>(id, request, aimedAt(providerId)));
}

export async function removeCalendarSyncSetting(providerId: string, id: string) {
  // A failed request throws here, so the setting stays in the list.
  await api.deleteSetting(id, aimedAt(providerId));
  held.removeById(id);
}

export async function connectGoogleAccount(providerId: string): Promise<GoogleAuth> {
  // Google's one-time code is exchanged for a stored authorisation. Its id becomes the authId that
  // settings refer to.
  const { serverAuthCode } = await requestGoogleCalendarAccess();
  const { body } = await api.createAuth<{
    data: { id: string; attributes: { externalAccountName: string } };
  }>(command('calendar-sync-auths', { serverAuthCode }), aimedAt(providerId));
  return { authId: body.data.id, externalAccountName: body.data.attributes.externalAccountName };
}

export async function disconnectGoogleAccount(providerId: string, authId: string) {
  await api.deleteAuth(authId, aimedAt(providerId));
  // The account's settings leave the list together with it, without another read.
  held.removeByAuthId(authId);
}

/** A team member whose calendar the person may see. */
export interface SyncableEmployee {
  id: string;
  name: string;
  isOwn: boolean;
  /** An import blocks time, which needs a separate permission. */
  mayImport: boolean;
}

export async function readSyncableEmployees(providerId: string): Promise<SyncableEmployee[]> {
  const { body } = await api.readEmployeeList<{
    data: { id: string; attributes: Omit<SyncableEmployee, 'id'> }[];
  }>(aimedAt(providerId));
  // Lifts the attributes next to the id, which turns the wire's nested shape into a flat
  // SyncableEmployee.
  return body.data.map(({ id, attributes }) => ({ id, ...attributes }));
}
