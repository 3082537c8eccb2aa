import { Table } from '#sandbox/world/Table.ts';
import type { ChecklistItemType } from '#src/engagement/wire.ts';

/** What a team member has said of their own checklist. Its id is the employee's. */
export interface EmployeeChecklist {
  id: string;
  isSkipped: boolean;
  ticked: readonly ChecklistItemType[];
}

export const createTables = () => ({
  employeeChecklists: new Table<EmployeeChecklist>('employeeChecklists'),
});

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
