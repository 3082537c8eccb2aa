import { makeOperation, mapExchange } from '@urql/core';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';

/**
 * Adds the workspace and finance account to an operation's address. The default is the workspace that this window
 * shows: the session may have moved to another one in a second window.
 */
export const workspaceQueryParamExchange = mapExchange({
  onOperation(operation) {
    const { context } = operation;
    const named = {
      __pid: context.__pid || getCurrentWorkspaceId(),
      financeAccountId: context.financeAccountId,
    };
    const given = Object.entries(named).filter(([, id]) => id);
    if (!given.length) return undefined;
    const url = new URL(context.url, document.baseURI);
    for (const [name, id] of given) url.searchParams.set(name, String(id));
    return makeOperation(operation.kind, operation, { ...context, url: url.href });
  },
});
