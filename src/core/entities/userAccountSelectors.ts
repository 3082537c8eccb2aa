/*
 * Finds the signed-in account, its workspaces and the employee that the person is in the current
 * business. The last takes two steps: the provider's id picks the workspace, and the workspace
 * names the employee.
 */
import type { Session } from '#src/core/store/Session.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { Employee } from './Employee.ts';
import { Provider } from './Provider.ts';
import { UserAccount } from './UserAccount.ts';
import { Workspace } from './Workspace.ts';

const accountOf = (session: Session) => session.first(UserAccount);

/**
 * Undefined without an account, so that "not loaded" differs from an empty list.
 */
const workspacesOf = (session: Session): readonly Workspace[] | undefined =>
  accountOf(session) && session.all(Workspace);

const currentWorkspaceOf = (session: Session): Workspace | undefined => {
  const provider = session.first(Provider);
  return session.all(Workspace).find(({ providerId }) => providerId === provider?.id);
};

/** Who is signed in and where they work. Before the session is loaded, all return undefined. */
export const userAccountSelectors = wrapSelectors({
  getUserAccount: accountOf,
  getUserAccountProfile: accountOf,
  getUserAccountWorkspaces: workspacesOf,
  getUserAccountAccessibleWorkspaces: (session) => workspacesOf(session)?.filter(({ active }) => active),
  getCurrentWorkspace: currentWorkspaceOf,
  getCurrentWorkspaceEmployee: currentEmployeeOf,
});

/**
 * A function declaration, because the table above uses it while the module loads; a const down
 * here would throw.
 */
export function currentEmployeeOf(session: Session): Employee | undefined {
  return session.get(Employee, currentWorkspaceOf(session)?.employeeId);
}
