import type { AnyVariables, TypedDocumentNode } from '@urql/core';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { readOrThrow } from './queryAnew.ts';

/** `useNewestRead` for a GraphQL document, always past the cache. Without variables, it reads nothing. */
export const useNewestQuery = <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables | undefined,
  typingPause?: number,
) => useNewestRead(variables, (asked) => readOrThrow(document, asked), typingPause);
