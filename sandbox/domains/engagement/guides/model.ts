import { Table } from '#sandbox/world/Table.ts';
import type { GuideItemType, GuideType } from '#src/engagement/wire.ts';

/** What has become of a business's guides. Its id is the business's. */
export interface GuideProgress {
  id: string;
  status: Partial<Record<GuideType, 'STARTED' | 'SKIPPED' | 'COMPLETED'>>;
  /** When each deed was first seen. It stays done, whatever becomes of the record. */
  doneAt: Partial<Record<GuideItemType, string>>;
}

export const createTables = () => ({ guideProgress: new Table<GuideProgress>('guideProgress') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
