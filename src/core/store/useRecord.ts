import { useSelector } from 'react-redux';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import type { ApiModel } from './ApiModel.ts';
import type { Row } from './resourceRows.ts';
import { Session } from './Session.ts';
import { store, type StoreState } from './store.ts';

/**
 * Reads a record and follows its changes in the tables. `data` is undefined until this view's own read has finished, so
 * that a form never starts with an outdated copy.
 */
export function useRecord<R extends Row>(
  model: ApiModel<R>,
  id: string,
  read: (id: string) => Promise<unknown>,
) {
  const row = useSelector((state: StoreState) => new Session(state.orm).get(model, id));
  const { isLoading, error, retry } = useNewestRead(id, read);
  if (isLoading) return { data: undefined, error: undefined, retry };
  if (error || !row) return { data: undefined, error: error ?? GONE, retry };
  return { data: row, error: undefined, retry };
}

/** Reads the record once, fresh from the server. */
export async function readRecord<R extends Row>(
  model: ApiModel<R>,
  id: string,
  read: (id: string) => Promise<unknown>,
): Promise<R> {
  await read(id);
  const row = new Session(store.getState().orm).get(model, id);
  if (!row) throw GONE;
  return row;
}
