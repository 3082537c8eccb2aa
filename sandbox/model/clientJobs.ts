// Work on many clients at once, which continues after its request has been answered.
import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { ImportProgress, MergeStatus } from '#src/clients/wire.ts';

/** A business's latest smart merge. Its id is the business's. */
export interface SmartMerge {
  id: string;
  status: MergeStatus;
}

export interface ClientImport extends Omit<ImportProgress, 'refusedCount'> {
  id: string;
  businessId: string;
  employeeId: string;
  fileId: string;
}

export function createTables() {
  const clientImports = new Table<ClientImport>('clientImports', {
    incompleteRows: [],
    completedCount: 0,
    agreedCount: 0,
    agreedNewCount: 0,
    agreedChannels: { email: true, sms: true, whatsapp: false },
  });
  return {
    smartMerges: new Table<SmartMerge>('smartMerges'),
    clientImports,
    clientImportsOf: clientImports.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
