import { CORE_MODELS } from '#src/core/entities/coreModels.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import type { ApiModel } from './ApiModel.ts';
import { tableOf, type OrmState } from './OrmState.ts';
import type { Table, TableDraft } from './Table.ts';

const modelsByType = new Map(CORE_MODELS.map((model) => [model.jsonApiType, model]));

/** The entity schema: says which resources fill which table. It starts with the core's own. */
export const orm = {
  /** Called in an area's module.ts. Registering again, as after a hot reload, replaces the model. */
  register(...models: readonly ApiModel[]) {
    for (const model of models) {
      const known = modelsByType.get(model.jsonApiType);
      if (known && known.modelName !== model.modelName) {
        throw new Error(
          `"${model.jsonApiType}" already fills ${known.modelName}, it can't fill ${model.modelName}.`,
        );
      }
      modelsByType.set(model.jsonApiType, model);
    }
  },
};

/** Writes every record of the documents to its table; records without a model are left out. */
export function applyDocuments(state: OrmState, documents: readonly Partial<JsonApiDocument>[]): OrmState {
  const drafts = new Map<string, TableDraft | undefined>();

  function draftOf(type: string) {
    if (!drafts.has(type)) {
      const model = modelsByType.get(type);
      drafts.set(type, model && tableOf(state, model).edit());
    }
    return drafts.get(type);
  }
  const receive = (resource: JsonApiResource) => draftOf(resource.type)?.receive(resource);

  for (const { data, included } of documents) {
    if (Array.isArray(data)) data.forEach(receive);
    else if (data) receive(data);
    included?.forEach(receive);
  }

  const changed: Record<string, Table> = {};
  for (const [type, draft] of drafts) {
    const { modelName } = modelsByType.get(type) ?? {};
    if (draft?.isChanged && modelName) changed[modelName] = draft.finish();
  }
  return Object.keys(changed).length ? { ...state, ...changed } : state;
}
