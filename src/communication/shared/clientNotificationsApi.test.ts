// @vitest-environment jsdom
import '#src/communication/module.ts';
import { expect, test, vi } from 'vitest';
import { CLIENT_NOTIFICATION_TYPE, NOTIFICATION_TYPES_RESOURCE } from '#src/communication/wire.ts';
import { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { fetchSupportedNotificationTypes } from './clientNotificationsApi.ts';
import { ClientNotificationTypesV3 } from '#src/communication/automated-messages/ClientNotificationTypesV3.ts';

// Hoisted above the imports, because clientNotificationsApi.ts reads settings.API_URL while it is
// being loaded.
vi.hoisted(() => Object.assign(window, { BRAMTIC_VARS: { API_URL: 'http://localhost/api' } }));

test('every known type is asked for, in order, and the answer lands in the tables', async () => {
  // One record in JSON:API form, matching the adapter that the API is set up with.
  const data = [{ type: NOTIFICATION_TYPES_RESOURCE, id: 'NO_SHOW', attributes: { status: 'ENABLED' } }];
  const fetching = vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({ data }));
  await fetchSupportedNotificationTypes();
  // The second argument is a base that counts only if the requested address is relative.
  const { searchParams } = new URL(fetching.mock.calls[0]![0] as string, 'http://localhost');
  // getAll keeps repeated parameters in their order, so this checks both completeness and order.
  expect(searchParams.getAll('supported_notification_types[]')).toEqual(
    Object.values(CLIENT_NOTIFICATION_TYPE),
  );
  // The session is made after the request, from the state that the answer has changed.
  expect(new Session(store.getState().orm).get(ClientNotificationTypesV3, 'NO_SHOW')?.status).toBe('ENABLED');
});
