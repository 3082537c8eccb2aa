import { importWithRetry } from '#src/core/registry/importWithRetry.ts';

const load = () => importWithRetry(() => import('./deviceContacts.ts'));

/** The device's address book. Only the client import needs it, so its code loads with the first call. */
export const phoneContacts = {
  getContactsPermissionStatus: async () => (await load()).getContactsPermissionStatus(),
  requestContactsPermission: async () => (await load()).requestContactsPermission(),
  getDeviceContacts: async () => (await load()).getDeviceContacts(),
};
