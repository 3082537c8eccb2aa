import type { Visit } from '#sandbox/http/Visit.ts';
import { LOYALTY_STATUS, MERGE_STATUS } from '#src/clients/wire.ts';

/**
 * After a restart, a running import has lost its file and a merge its groups, so both end with an error. Tiers were
 * only waiting, so they are active now.
 */
export default function takeUp({ tables: { smartMerges, clientImports, loyaltySettings } }: Visit) {
  for (const { id } of loyaltySettings.where(({ tiersStatus }) => tiersStatus === LOYALTY_STATUS.ACTIVATING))
    loyaltySettings.change(id, { tiersStatus: LOYALTY_STATUS.ACTIVE });
  for (const { id } of smartMerges.where(({ status }) => status === MERGE_STATUS.RUNNING))
    smartMerges.change(id, { status: MERGE_STATUS.ERROR });
  for (const { id, importedCount, completedCount, refusedRows } of clientImports.where(
    ({ isDone }) => !isDone,
  )) {
    // The first row contains the columns' names.
    const number = importedCount + completedCount + refusedRows.length + 2;
    clientImports.change(id, {
      isDone: true,
      refusedRows: [...refusedRows, { number, name: '', reason: 'interrupted' }],
    });
  }
}
