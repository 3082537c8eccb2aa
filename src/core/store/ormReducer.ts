/*
 * Defines the actions that change the entity tables, and the reducer that applies them. Documents
 * from the server go through `applyDocuments`, which writes their records to tables; a finished
 * session state replaces the tables as a whole; a reset removes tables by name. Actions of other
 * types leave the state object as it is.
 */
import type { JsonApiDocument } from '#src/core/json-api/jsonApiDocument.ts';
import { applyDocuments } from './orm.ts';
import type { OrmState } from './OrmState.ts';

export const ORM_UPDATE_ACTION_TYPE = {
  JSON_API_ORM_UPDATE: 'JSON_API_ORM_UPDATE',
  BULK_JSON_API_ORM_UPDATE: 'BULK_JSON_API_ORM_UPDATE',
  RAW_ORM_UPDATE: 'RAW_ORM_UPDATE',
  RAW_API_ORM_UPDATE: 'RAW_API_ORM_UPDATE',
  RESET_ORM_MODEL_STATE: 'RESET_ORM_MODEL_STATE',
} as const;

const TYPE = ORM_UPDATE_ACTION_TYPE;

type Document = Partial<JsonApiDocument>;

/** The parts of a REST call that matter to the tables. */
interface ApiAnswer {
  body?: unknown;
  _actionOptions?: object;
  _actionParams?: object;
  _actionName?: string;
}

export const jsonApiOrmUpdate = (response: unknown, options: object = {}, params: object = {}) => ({
  type: TYPE.JSON_API_ORM_UPDATE,
  payload: { response: response as Document, options, params },
  meta: { type: TYPE.JSON_API_ORM_UPDATE },
});

/** For callers that load several resources and want them to appear at once. */
export const bulkJsonApiOrmUpdate = (answers: readonly ApiAnswer[]) => ({
  type: TYPE.BULK_JSON_API_ORM_UPDATE,
  payload: answers.map(({ body, _actionOptions = {}, _actionParams = {}, _actionName }) => {
    // An answer without a body becomes two empty lists. The defaults replace only undefined
    // members: `data: null` stays null, and `applyDocuments` skips it.
    const { data = [], included = [] } = (body ?? {}) as Document;
    return {
      response: { data, included },
      options: _actionOptions,
      params: _actionParams,
      apiActionName: _actionName,
    };
  }),
  meta: { type: TYPE.BULK_JSON_API_ORM_UPDATE },
});

/** An answer without records for the tables; it is dispatched only for other listeners. */
export const rawApiOrmUpdate = (response: unknown) => ({ type: TYPE.RAW_API_ORM_UPDATE, payload: response });

/** Resets the named tables to their initial state. */
export const resetOrmModelState = (modelNames: readonly string[]) => ({
  type: TYPE.RESET_ORM_MODEL_STATE,
  payload: modelNames,
});

/**
 * `type` is free, such as "REMOVE_ALERTS_FROM_ORM", so that each mutation has its own name;
 * `meta.type` is what the reducer recognizes.
 */
export const rawOrmUpdate = (type: string, state: OrmState) => ({
  type,
  payload: state,
  meta: { type: TYPE.RAW_ORM_UPDATE },
});

type OrmAction =
  | ReturnType<typeof jsonApiOrmUpdate>
  | ReturnType<typeof bulkJsonApiOrmUpdate>
  | ReturnType<typeof resetOrmModelState>;

export function ormReducer(
  state: OrmState = {},
  given: { type: string; meta?: { type?: string } },
): OrmState {
  // Has to come before the switch: the action's own type is the mutation's name, which would fall
  // through to the default case and lose the change. The payload replaces the state without
  // merging, so it must contain all tables.
  if (given.meta?.type === TYPE.RAW_ORM_UPDATE) return (given as ReturnType<typeof rawOrmUpdate>).payload;

  const action = given as OrmAction;
  switch (action.type) {
    case TYPE.JSON_API_ORM_UPDATE:
      return applyDocuments(state, [action.payload.response]);
    case TYPE.BULK_JSON_API_ORM_UPDATE:
      return applyDocuments(
        state,
        action.payload.map(({ response }) => response),
      );
    case TYPE.RESET_ORM_MODEL_STATE:
      // Leaves out the named tables and keeps the others by reference. Names that aren't in the
      // state have no effect.
      return Object.fromEntries(Object.entries(state).filter(([name]) => !action.payload.includes(name)));
    default:
      return state;
  }
}
