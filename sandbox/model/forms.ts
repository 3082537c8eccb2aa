import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { FormRequestStatus } from '#src/clients/wire.ts';

export interface FormDefinition {
  id: string;
  businessId: string;
  name: string;
}

/** One form, asked of one client. */
export interface FormRequest {
  id: string;
  businessId: string;
  definitionId: string;
  /** Nobody for a walk-in. */
  clientId: string | null;
  appointmentId: string | null;
  status: FormRequestStatus;
}

export function createTables() {
  const formRequests = new Table<FormRequest>('formRequests');
  return {
    formDefinitions: new Table<FormDefinition>('formDefinitions'),
    formRequests,
    formRequestsOf: formRequests.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
