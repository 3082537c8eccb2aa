import { Table } from '#sandbox/world/Table.ts';

/** How a business guards itself against no-shows. Its id is the business's; without a row it has no policy. */
export interface ProtectionSetting {
  id: string;
  strategy: string;
}

export const createTables = () => ({
  protectionSettings: new Table<ProtectionSetting>('protectionSettings'),
});

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
