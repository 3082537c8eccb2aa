/*
 * Hands a workspace from its owner to another employee. The owner check, the choice of successor,
 * the role and the second factor are gone through before the first write, so a request refused
 * there leaves both employee records as they were. After that the two roles change hands, the
 * change is published and the new owner gets an email.
 */
import { rolesOf } from '#sandbox/engines/access/roles.ts';
import { demandSecondFactor } from '#sandbox/engines/access/twoFactor.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { attributesOf, refusedForm } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { demandOwner } from '#sandbox/engines/access/demandOwner.ts';
import { ownerCandidates } from './ownership.ts';

export default restDomain({
  'POST /ownership-transfer-requests': (visit) => {
    const { world, tables, person, employee, workspace } = visit;
    const { newOwnerId, roleId, twoFactorRunToken } = attributesOf<Record<string, string>>(visit.body);
    demandOwner(visit);
    const successor = ownerCandidates(visit).find(({ id }) => id === newOwnerId);
    if (!successor) throw refusedForm([{ code: 'invalid', field: 'newOwnerId' }]);
    // 'none' passes without a lookup. Another id has to be among the roles of this workspace, or
    // the form is refused on roleId.
    if (roleId !== 'none' && !rolesOf(tables, workspace.id).some(({ id }) => id === roleId))
      throw refusedForm([{ code: 'invalid', field: 'roleId' }]);
    demandSecondFactor(world, person, twoFactorRunToken);

    tables.employees.change(successor.id, { roleId: 'owner' });
    tables.employees.change(employee.id, { roleId });
    world.publish({ table: 'employees', businessId: workspace.id, ids: [successor.id, employee.id] });
    world.send(successor, ({ say }) => ({
      kind: 'email',
      to: tables.accounts.need(successor.accountId!).email,
      subject: say('You now own $1', workspace.name),
      text: say('$1 has transferred $2 to you.', person.firstName, workspace.name),
    }));
    return noContent();
  },
});
