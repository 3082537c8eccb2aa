import { Table } from '#sandbox/world/Table.ts';

/** When a person accepted each kind of cookie. Its id is the account's. */
export interface CookieConsent {
  id: string;
  necessary: string | null;
  advertising: string | null;
  analytics: string | null;
}

/** How notifications reach one phone. */
export interface PushToken {
  id: string;
  accountId: string;
  token: string;
}

export const createTables = () => ({
  cookieConsents: new Table<CookieConsent>('cookieConsents'),
  pushTokens: new Table<PushToken>('pushTokens'),
});

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
