import { registerPlugin } from '@capacitor/core';

export interface ContactsPermission {
  contacts: 'granted' | 'limited' | 'denied' | 'prompt' | 'prompt-with-rationale';
}

/** An entry as the bridge gives it. */
export interface Contact {
  name?: { given: string | null; family: string | null; display: string | null };
  phones?: { number: string | null }[];
  emails?: { address: string | null }[];
  birthday?: { day?: number | null; month?: number | null; year?: number | null } | null;
}

export interface ContactsPlugin {
  checkPermissions(): Promise<ContactsPermission>;
  requestPermissions(): Promise<ContactsPermission>;
  getContacts(request: { projection: Record<string, boolean> }): Promise<{ contacts: Contact[] }>;
}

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
  if (!year || !month || !day) return null;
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
