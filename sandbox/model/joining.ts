import { Table } from '#sandbox/world/Table.ts';
import type { IdentityProvider } from '#src/accounts/wire.ts';

// The moments here are milliseconds of the world's clock, and each id is the token itself.

/** Lets its holder do one thing, once, for an e-mail address. */
export interface AccountToken {
  id: string;
  purpose: 'confirm-email' | 'reset-password' | 'magic-link' | 'session' | 'merge';
  email: string;
  expiresAt: number;
  state: 'open' | 'used' | 'replaced';
  /** For a merge: the way to sign in that the account gains. */
  identity?: { provider: IdentityProvider; password: string | null };
}

/** The person who accepts it becomes that team member. */
export interface Invitation {
  id: string;
  employeeId: string;
  /** Ends with the team member's address: see `engines/messages/addresses.ts`. */
  sentTo: string;
  expiresAt: number;
  acceptedBy: string | null;
}

export const createTables = () => ({
  accountTokens: new Table<AccountToken>('accountTokens'),
  invitations: new Table<Invitation>('invitations'),
});

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
