/*
 * Reads the device's contacts for the import, or takes the mock list in their place if one is set.
 * hasDeviceContacts tells beforehand whether there is any source, and the hook hands out the
 * function that reads it.
 */
import type { ContactsPermission } from '#src/core/phone/ContactsPlugin.ts';
import type { DeviceContact } from '#src/core/phone/deviceContacts.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { phoneContacts } from '#src/core/phone/phoneContacts.ts';

declare global {
  /** Replaces the address book when a page is tried out on a device without one. */
  var __MOCK_DEVICE_CONTACTS:
    | readonly (Pick<DeviceContact, 'givenName' | 'familyName'> & Partial<DeviceContact>)[]
    | undefined;
}

export const CONTACTS_DENIED = 'Contact permission denied';

export const hasDeviceContacts = () =>
  isPhoneApp() || 'contacts' in navigator || Boolean(globalThis.__MOCK_DEVICE_CONTACTS);

/**
 * Limited access, where people share only some of their contacts, is enough to go on.
 */
const permits = ({ contacts }: ContactsPermission) => contacts === 'granted' || contacts === 'limited';

async function syncContacts(): Promise<DeviceContact[]> {
  const given = globalThis.__MOCK_DEVICE_CONTACTS;
  // An empty mock list counts too, since an array is truthy. No permission is asked for then.
  if (given)
    return given.map(
      ({ givenName, familyName, displayName = null, email = null, phoneNumber = null, birthday = null }) => ({
        givenName,
        familyName,
        displayName,
        email,
        phoneNumber,
        birthday,
      }),
    );
  // The request runs only if the status doesn't permit reading yet, so nobody who has agreed is
  // asked again.
  if (
    !permits(await phoneContacts.getContactsPermissionStatus()) &&
    !permits(await phoneContacts.requestContactsPermission())
  )
    throw new Error(CONTACTS_DENIED);
  return phoneContacts.getDeviceContacts();
}

export const useDeviceContactsSync = () => ({ syncContacts });
