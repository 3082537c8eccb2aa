import { makeOperation, mapExchange } from '@urql/core';

const IN_ADDRESS = ['__pid', 'financeAccountId'];

/** Copies the workspace and the finance account that an operation is aimed at into its address. */
export const workspaceQueryParamExchange = mapExchange({
  onOperation(operation) {
    const { context } = operation;
    const named = IN_ADDRESS.filter((name) => context[name]);
    if (!named.length) return undefined;
    const url = new URL(context.url, document.baseURI);
    for (const name of named) url.searchParams.set(name, String(context[name]));
    return makeOperation(operation.kind, operation, { ...context, url: url.href });
  },
});
