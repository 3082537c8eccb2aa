/*
 * Answers the contacts plugin's calls in a browser through the browser's own contact picker. The
 * exported names must match the methods of `ContactsPlugin`, because the module itself serves as
 * the plugin.
 */
import type { Contact, ContactsPermission } from './ContactsPlugin.ts';

interface PickedContact {
  name?: string[];
  email?: string[];
  tel?: string[];
}

interface ContactPicker {
  select(properties: string[], options: { multiple: boolean }): Promise<PickedContact[]>;
}

// Only a few browsers support this, and they let the person pick the entries each time instead of giving access.
const picker = (navigator as { contacts?: ContactPicker }).contacts;

const toContact = ({ name, email = [], tel = [] }: PickedContact): Contact => {
  const display = name?.[0] ?? null;
  // The first word becomes the given name and the rest the family name: "A B C" gives "A" and "B
  // C". Without a name they are null and ''.
  const [given = null, ...family] = display?.split(' ') ?? [];
  return {
    name: { given, family: family.join(' '), display },
    emails: email.map((address) => ({ address })),
    phones: tel.map((number) => ({ number })),
  };
};

/**
 * "granted" only means that a picker exists; without one, `getContacts` throws.
 */
export const checkPermissions = async (): Promise<ContactsPermission> => ({
  contacts: picker ? 'granted' : 'denied',
});
export const requestPermissions = checkPermissions;

export async function getContacts(): Promise<{ contacts: Contact[] }> {
  if (!picker) throw new Error("This browser can't read contacts.");
  const picked = await picker.select(['name', 'email', 'tel'], { multiple: true });
  return { contacts: picked.map(toContact) };
}
