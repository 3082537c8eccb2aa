import { importWithRetry } from '#src/core/registry/importWithRetry.ts';

const load = () => importWithRetry(() => import('./deviceContacts.ts'));

/** The address book of the device. Only the import of clients needs it, so its code comes with the first call. */
export const phoneContacts = {
  getContactsPermissionStatus: async () => (await load()).getContactsPermissionStatus(),
  requestContactsPermission: async () => (await load()).requestContactsPermission(),
  getDeviceContacts: async () => (await load()).getDeviceContacts(),
};
