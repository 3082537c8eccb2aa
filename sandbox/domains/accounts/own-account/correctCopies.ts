import { followAddress } from '#sandbox/engines/team/followAddress.ts';
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account } from '#sandbox/model/people.ts';

/**
 * Businesses copy a person's address from the sign-up, or from a request to join. Call it when one that was never proven
 * has been corrected, or else a stranger goes on getting the PIN, the invitation and the names of those who book.
 */
export function correctCopies(visit: Visit, before: Account) {
  const { world, tables } = visit;
  const { email, mobileNumber } = tables.accounts.need(before.id);
  if (email === before.email && mobileNumber === before.mobileNumber) return;
  const invited = tables.joinRequests
    .where(({ accountId, status }) => accountId === before.id && status === 'INVITED')
    .flatMap(({ employeeId }) => tables.employees.get(employeeId) ?? []);
  for (const employee of [...tables.employeesOfAccount(before.id), ...invited]) {
    const { id, businessId } = employee;
    const changes = {
      ...(isSameAddress(employee.email, before.email) && { email }),
      ...(isSameAddress(employee.mobileNumber, before.mobileNumber) && { mobileNumber }),
    };
    followAddress(visit, tables.employees.change(id, changes));
    world.publish({ table: 'employees', businessId, ids: [id] });
  }
}
