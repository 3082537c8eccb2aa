import { Provider } from '#src/core/entities/Provider.ts';
import type { ApiModel } from './ApiModel.ts';
import { inProviderTime } from './inProviderTime.ts';
import { tableOf, type OrmState } from './OrmState.ts';
import type { Row } from './resourceRows.ts';
import { Table, type TableDraft } from './Table.ts';

/**
 * Reads or changes the tables. Selectors only read; a mutation sees its own changes, and everybody else sees them once
 * its `state` is dispatched.
 */
export class Session {
  #state: OrmState;
  /** The tables that were read, in their state at that moment. */
  readonly seen = new Map<ApiModel, Table>();

  constructor(state: OrmState) {
    this.#state = state;
  }

  get state(): OrmState {
    return this.#state;
  }

  get<R extends Row>(model: ApiModel<R>, id: string | number | null | undefined): R | undefined {
    const row = id === null || id === undefined ? undefined : this.#read(model).get(String(id));
    return row && this.#view(model, row);
  }

  /** In order of arrival. */
  all<R extends Row>(model: ApiModel<R>): readonly R[] {
    const rows = this.#read(model).all();
    return model.shouldTimeGetNormalized ? rows.map((row) => this.#view(model, row)) : rows;
  }

  first<R extends Row>(model: ApiModel<R>): R | undefined {
    return this.all(model)[0];
  }

  last<R extends Row>(model: ApiModel<R>): R | undefined {
    return this.all(model).at(-1);
  }

  /** The related records that are loaded, in the order of their ids. */
  many<R extends Row>(model: ApiModel<R>, ids: readonly string[] = []): R[] {
    return ids.flatMap((id) => this.get(model, id) ?? []);
  }

  /** Writes a whole record, replacing any with the same id. */
  put<R extends Row>(model: ApiModel<R>, row: R) {
    this.#edit(model, (table) => table.put(row));
  }

  /** Does nothing when there is no such record. */
  update<R extends Row>(model: ApiModel<R>, id: string, values: Partial<Omit<R, 'id'>>) {
    const row = this.#read(model).get(id);
    if (row) this.put(model, { ...row, ...values });
  }

  delete(model: ApiModel, ...ids: readonly string[]) {
    this.#edit(model, (table) => table.remove(new Set(ids)));
  }

  deleteAll(model: ApiModel) {
    if (this.#read(model).all().length) this.#state = { ...this.#state, [model.modelName]: new Table() };
  }

  #read<R extends Row>(model: ApiModel<R>): Table<R> {
    const table = tableOf(this.#state, model);
    if (!this.seen.has(model)) this.seen.set(model, table);
    return table;
  }

  #edit<R extends Row>(model: ApiModel<R>, change: (table: TableDraft<R>) => void) {
    const draft = tableOf(this.#state, model).edit();
    change(draft);
    if (draft.isChanged) this.#state = { ...this.#state, [model.modelName]: draft.finish() };
  }

  #view<R extends Row>(model: ApiModel<R>, row: R): R {
    if (!model.shouldTimeGetNormalized) return row;
    return inProviderTime(row, model.providerTimeFields, this.first(Provider)?.timeZone ?? 'UTC');
  }
}
