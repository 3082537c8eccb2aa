/**
 * Describes the contacts bridge that `deviceContacts.ts` registers and `contactsInBrowser.ts`
 * answers in a browser. Parts of a contact may be absent as well as null, so whoever reads one
 * needs a fallback for both.
 */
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
