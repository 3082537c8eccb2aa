/*
 * Reads contacts through the phone's plugin, or in a browser through a module loaded on first use,
 * and flattens each to one email and one phone number. Missing given and family names become '',
 * other missing details null.
 */
import { registerPlugin } from '@capacitor/core';
import type { Contact, ContactsPlugin } from './ContactsPlugin.ts';

export interface DeviceContact {
  givenName: string;
  familyName: string;
  displayName: string | null;
  email: string | null;
  phoneNumber: string | null;
  /** "1990-03-19". */
  birthday: string | null;
}

const Contacts = registerPlugin<ContactsPlugin>('Contacts', { web: () => import('./contactsInBrowser.ts') });

function writeBirthday({ birthday }: Contact): string | null {
  const { year, month, day } = birthday ?? {};
  // A birthday without its year, for example, is dropped whole, since the written form needs all
  // three parts.
  if (!year || !month || !day) return null;
  // Padding keeps the width fixed: 1990, 3 and 9 give "1990-03-09".
  return [String(year).padStart(4, '0'), ...[month, day].map((part) => String(part).padStart(2, '0'))].join(
    '-',
  );
}

const toDeviceContact = (contact: Contact): DeviceContact => ({
  givenName: contact.name?.given ?? '',
  familyName: contact.name?.family ?? '',
  displayName: contact.name?.display ?? null,
  email: contact.emails?.[0]?.address ?? null,
  phoneNumber: contact.phones?.[0]?.number ?? null,
  birthday: writeBirthday(contact),
});

export const getContactsPermissionStatus = () => Contacts.checkPermissions();
export const requestContactsPermission = () => Contacts.requestPermissions();

export async function getDeviceContacts(): Promise<DeviceContact[]> {
  const projection = { name: true, phones: true, emails: true, birthday: true };
  const { contacts } = await Contacts.getContacts({ projection });
  return contacts.map(toDeviceContact);
}
