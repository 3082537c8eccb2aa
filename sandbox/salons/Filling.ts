import type { Table } from '#sandbox/world/Table.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Site } from './Site.ts';

type TableName = {
  [Name in keyof Tables]: Tables[Name] extends Pick<Table<never>, 'fillLater'> ? Name : never;
}[keyof Tables];

/** What an area puts into the demo salons: the default export of a file `<name>.fill.ts`. */
export interface Filling {
  /** The tables that it fills. Another filling that reads one of them makes this one run first. */
  tables: TableName[];
  /** By the names that `seed` takes; every salon when left out. */
  salons?: string[];
  /** Waits until one of its tables is asked for, so that nobody pays for rows they never see. */
  isLarge?: boolean;
  fill: (site: Site) => void;
}
