import type { Table } from '#sandbox/world/Table.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Site } from './Site.ts';

type TableName = {
  [Name in keyof Tables]: Tables[Name] extends Pick<Table<never>, 'fillLater'> ? Name : never;
}[keyof Tables];

/** The name of a business that somebody has signed up, among those that `seed` takes for the demo salons. */
export const SIGNED_UP = 'signed up';

/** What an area puts into new salons: the default export of a file `<name>.fill.ts`. */
export interface Filling {
  /** The tables that it fills. Another filling that reads one of them makes this one run first. */
  tables: TableName[];
  /** By the names that `seed` takes; every demo salon when left out. */
  salons?: string[];
  /** Also for the businesses that people sign up themselves, which have nothing invented in them. */
  isForSignedUp?: boolean;
  /** Waits until one of its tables is asked for, so that nobody pays for rows they never see. */
  isLarge?: boolean;
  fill: (site: Site) => void;
}
