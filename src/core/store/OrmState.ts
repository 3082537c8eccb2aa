import type { ApiModel } from './ApiModel.ts';
import type { Row } from './resourceRows.ts';
import type { Table } from './Table.ts';

/** The tables by model name. A table without changes is missing: see `tableOf`. */
export type OrmState = Readonly<Record<string, Table>>;

export const tableOf = <R extends Row>(state: OrmState, model: ApiModel<R>): Table<R> =>
  (state[model.modelName] as Table<R> | undefined) ?? model.initialTable;
