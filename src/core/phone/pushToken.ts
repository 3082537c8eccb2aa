import * as v from 'valibot';
import { getFetchDefaults, withJsonContentType } from '#src/core/startup/http.ts';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { settings } from '#src/core/startup/settings.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import { parseJsonApiResponse } from '#src/core/rest/plainRequests.ts';

const TOKENS = `${settings.API_URL}/staff-notifications-fcm-tokens`;
const KEY = STORAGE_KEYS.staffNotificationsFcmToken;

// Plain requests: their answers must be stored even if they arrive while the workspace is changing.
const staffNotificationsApi = {
  async createStaffNotificationsFcmToken(body: object) {
    const request = { ...getFetchDefaults(), method: 'POST', body: JSON.stringify(body) };
    const response = await fetch(TOKENS, withJsonContentType(request));
    return parseJsonApiResponse<{ data: { id: string; attributes: { token: string } } }>(response);
  },
  deleteStaffNotificationsFcmToken: (id: string) =>
    fetch(`${TOKENS}/${encodeURIComponent(id)}`, { ...getFetchDefaults(), method: 'DELETE' }),
};

const readRegistration = () => readStoredJson(KEY, v.object({ id: v.string(), hash: v.string() }));

/** After a session has expired: the next person registers the phone again. */
export const forgetStaffNotificationsFcmToken = () => void safeLocalStorage.remove(KEY);

async function unregister() {
  const registration = readRegistration();
  forgetStaffNotificationsFcmToken();
  if (registration) await staffNotificationsApi.deleteStaffNotificationsFcmToken(registration.id);
}

async function register(token: string) {
  if (readRegistration()?.hash === token) return;
  await unregister().catch(() => {});
  const { data } = await staffNotificationsApi.createStaffNotificationsFcmToken({
    data: { type: 'staff-notifications-fcm-tokens-create-request', attributes: { token } },
  });
  safeLocalStorage.set(KEY, JSON.stringify({ id: data.id, hash: data.attributes.token }));
}

let turn = Promise.resolve();
// Phones report their token more than once. After a failure, nothing is stored, so the next report tries again.
const inTurn = (step: () => Promise<void>) => (turn = turn.then(step).catch(() => {}));

export const registerStaffNotificationsFcmToken = ({ token }: { token: string }) =>
  inTurn(() => register(token));
export const unregisterStaffNotificationsFcmToken = () => inTurn(unregister);
