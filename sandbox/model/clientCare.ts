/*
 * Stores two kinds of health record about clients, allergies and patch tests, each in its own
 * table with a lookup by client id.
 */
import { Table } from '#sandbox/world/Table.ts';
import type { PatchTestOrigin, PatchTestStatus } from '#src/clients/wire.ts';

/** Type, severity and reaction are the schema's upper-case names. */
export interface Allergy {
  id: string;
  businessId: string;
  clientId: string;
  name: string | null;
  type: string;
  severity: string | null;
  reaction: string | null;
  description: string | null;
}

/** A skin test that some services need first. */
export interface PatchTest {
  id: string;
  businessId: string;
  clientId: string;
  title: string;
  description: string;
  status: PatchTestStatus;
  performedDate: string | null;
  performedByEmployeeId: string | null;
  origin: PatchTestOrigin;
  createdAt: string;
}

export function createTables() {
  const allergies = new Table<Allergy>('allergies');
  const patchTests = new Table<PatchTest>('patchTests');
  // Both keys are the bare `clientId`, so a patch test is found whatever its status; callers that
  // need one status must filter.
  return {
    allergies,
    allergiesOf: allergies.by((allergy) => allergy.clientId),
    patchTests,
    patchTestsOf: patchTests.by((test) => test.clientId),
  };
}

/**
 * Derived from the return type, so a key added to `createTables` appears in `Tables` too.
 */
declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
