import { Table } from '#sandbox/world/Table.ts';
import type { GuideItemType, GuideType } from '#src/engagement/wire.ts';

/** A business's progress in its guides. Its id is the business's. */
export interface GuideProgress {
  id: string;
  status: Partial<Record<GuideType, 'STARTED' | 'SKIPPED' | 'COMPLETED'>>;
  /** When each step was first completed. It stays completed even if the record is deleted. */
  doneAt: Partial<Record<GuideItemType, string>>;
}

export const createTables = () => ({ guideProgress: new Table<GuideProgress>('guideProgress') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
