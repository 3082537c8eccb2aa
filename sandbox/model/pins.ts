import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { LockScreenTheme } from '#src/accounts/wire.ts';

// The moments here are milliseconds of the world's clock.

/** Its id is the business's. A business that never set PIN switching up has none. */
export interface PinConfiguration {
  id: string;
  enabled: boolean;
  lockScreenTheme: LockScreenTheme;
  lockWhenInactive: boolean;
  /** In seconds. */
  lockWhenInactiveTimeout: number | null;
  lockAfterCheckout: boolean;
  changedAt: number;
}

/** Its id is the team member's. */
export interface PinSetting {
  id: string;
  businessId: string;
  /** In plain text, because its owner and the control page can see it. */
  pin: string;
  enabled: boolean;
}

/** A mail's link to a PIN. Its id is the token. */
export interface PinLink {
  id: string;
  employeeId: string;
  sentTo: string;
  /** The PIN at that time: a new one makes the link invalid. */
  pin: string;
  sentAt: number;
}

/** What is known of a browser in which people sign in, also with PINs. Its id is what `visit.browser` names it. */
export interface PinBrowser {
  id: string;
  /** Whoever has signed in there with more than a PIN. */
  accountIds?: readonly string[];
  /** In a row, whoever signed in between them. */
  wrongPins: number;
  /** When they were entered within the last hour, by business, also before a right one. */
  guesses?: Readonly<Record<string, readonly number[]>>;
  /** Entered there for accounts that had signed in before, by their ids. */
  wrongPasswords?: Readonly<Record<string, { wrong: number; at: number }>>;
}

export function createTables() {
  const pins = new Table<PinSetting>('pins');
  return {
    pinConfigurations: new Table<PinConfiguration>('pinConfigurations'),
    pins,
    pinsOf: pins.by(ofBusiness),
    pinLinks: new Table<PinLink>('pinLinks'),
    pinBrowsers: new Table<PinBrowser>('pinBrowsers'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
