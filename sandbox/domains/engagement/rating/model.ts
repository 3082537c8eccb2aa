import { Table } from '#sandbox/world/Table.ts';

/** What people think of the phone app, by their account's id. */
export interface AppRating {
  id: string;
  at: string;
  rating: number | null;
  feedback: string;
}

export const createTables = () => ({ appRatings: new Table<AppRating>('appRatings') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
