import { makeOperation, mapExchange } from '@urql/core';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';

/**
 * Writes into an operation's address which workspace it is meant for, and which finance account. Unless it is aimed at
 * another one, that is the workspace that this window shows: the session may have moved on in another window.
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
