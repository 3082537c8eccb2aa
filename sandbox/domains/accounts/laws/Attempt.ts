// Somebody tries something with a device of their own.
import type { Init } from '#sandbox/laws/requests.ts';
import type { SentMessage } from '#sandbox/world/World.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import type { Member, TableName } from './rightsNeeded.ts';

export interface Person {
  name: string;
  employeeId: string | undefined;
  /** The business in which they ask. */
  pid: string;
  isPin: boolean;
  cookie: string;
  /** For the team's chat. */
  token?: string;
  /** What has taken a right from them. */
  since?: string;
}

export type Request = readonly [address: string, init?: Init & { isWrite?: boolean }];

/** What all rows may have. */
export interface AnyRow {
  id: string;
  businessId?: string;
  locationId?: string | null;
  employeeId?: string | null;
  createdById?: string | null;
  authorId?: string | null;
  merchantId?: string | null;
  [field: string]: unknown;
}
export interface RowChange {
  table: TableName;
  before: AnyRow | undefined;
  after: AnyRow | undefined;
}

export interface Attempt {
  who: Person;
  /** Who it was when they tried. */
  member: Member | undefined;
  /** All that they have typed. */
  sent: string;
  changes: readonly RowChange[];
  mails: readonly SentMessage[];
  status: number;
  text: string;
  /** What the same request has changed for the owner. */
  wanted?: readonly RowChange[];
}

/** What opens without a session, once somebody has made it for themselves. */
export interface Key {
  what: string;
  /** It takes one of these. */
  rights: readonly PermissionId[];
  isOpen(text: string): boolean;
}

declare module '#sandbox/laws/Step.ts' {
  interface Step {
    attempt?: Attempt;
    /** What an open page was told. */
    heard?: { who: Person; text: string };
    /** What a key has opened. */
    key?: Key & { who: Person; text: string };
  }
  interface Known {
    /** A role with all rights but one or two, and who has it. */
    nearlyAll: string;
    limited: string;
    /** Who manages another location. */
    elsewhere: string;
    /** The owner of another business. */
    stranger: string;
  }
}
