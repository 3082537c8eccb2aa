/*
 * Reads the signed-in person's rights again when a change concerns them, with listeners that are
 * registered on import.
 */
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import { watchRefusedLine } from '#src/core/graphql/liveCalendarSocket.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Loads the reader only when needed. A failed import and a failed read both end in reportError.
 */
const readAgain = () =>
  void importWithRetry(() => import('./ownRights.ts'))
    .then(({ readOwnRights }) => readOwnRights())
    .catch(reportError);

// If the signed-in person's role changes, their new rights apply without a reload.
followTables(['employees', 'roles'], (ids) => {
  // Looked up on each change, so the comparison uses the current role. Without a list of ids, the
  // rights are read again to be sure.
  const me = employeeSelectors.getCurrentEmployee(store.getState());
  if (!ids || ids.some((id) => id === me?.id || id === me?.roleId)) readAgain();
});
// Here the rights are read without comparing ids.
watchRefusedLine(readAgain);
