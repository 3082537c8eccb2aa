import type { AnyVariables, TypedDocumentNode } from '@urql/core';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { readOrThrow } from './queryAnew.ts';

/** `useNewestRead` of a document, for answers that no cache may have kept. Without variables nothing is asked. */
export const useNewestQuery = <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables | undefined,
  typingPause?: number,
) => useNewestRead(variables, (asked) => readOrThrow(document, asked), typingPause);
