/*
 * Fetches the offer catalog as JSON:API, then deletes the stored items and categories that the
 * answer no longer holds. The request has to finish first, because its body tells the cleanup
 * which ids to keep. If the request rejects, the cleanup is skipped and the known rows stay.
 */
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';
import { OfferCatalogCategory, OfferCatalogItem } from './OfferCatalogItem.ts';

interface OfferCatalog {
  data: JsonApiResource[];
  included?: JsonApiResource[];
}

const { readOfferCatalogItemList } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { offerCatalogItem: { url: 'offer-catalog-items', operations: ['list'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'offer-catalog-api',
  ),
);

const { dropWhatLeftTheMenu } = bindDispatchers(
  store,
  createOrmActions({
    dropWhatLeftTheMenu(session, { data, included = [] }: OfferCatalog) {
      for (const model of [OfferCatalogItem, OfferCatalogCategory]) {
        const sent = [...data, ...included].filter(({ type }) => type === model.jsonApiType);
        const kept = new Set(sent.map(({ id }) => id));
        const known: readonly { id: string }[] = session.all<{ id: string }>(model);
        // Ids are compared within one model, so an item and a category may share one. With 1, 2
        // and 3 known and 1 and 3 sent, 2 is deleted.
        session.delete(model, ...known.map(({ id }) => id).filter((id) => !kept.has(id)));
      }
    },
  }),
);

/** Loads the whole menu into the tables, with the services of each location. */
export async function readOfferCatalog() {
  const answer = await readOfferCatalogItemList<OfferCatalog>();
  dropWhatLeftTheMenu(answer.body);
  return answer;
}
