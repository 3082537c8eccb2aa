/*
 * Creates a service category through the REST API and reads categories through GraphQL. A creation
 * turns the form's fields into a JSON:API command, posts it under the caller's idempotency key,
 * and adds the category from the answer to this module's store before giving back its id. If the
 * request rejects, nothing is added.
 */
import { catalog_serviceGroups } from '#src/catalog/shared/catalogItems.graphql.ts';
import type { OfferCategory } from '#src/catalog/shared/catalogTerms.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { createCategoriesStore } from './createCategoriesStore.ts';

type ServiceCategory = OfferCategory & { description: string };

/** The menu's categories. */
const serviceCategoriesStore = createCategoriesStore<ServiceCategory>(async (paging) => {
  const { data, error } = await queryAnew(catalog_serviceGroups, paging);
  return { data: data?.serviceGroups, error };
});

const COMMAND = 'service-group-create-update-requests';

export type CategoryFields = Pick<ServiceCategory, 'name' | 'appointmentColor' | 'description'>;

/**
 * Only the colour changes its name on the way: `appointmentColor` is sent as `appointment-color`.
 */
export const buildServiceGroupCreateRequest = ({ name, appointmentColor, description }: CategoryFields) => ({
  data: { type: COMMAND, attributes: { name, 'appointment-color': appointmentColor, description } },
});

/**
 * The tuple follows the order of the arguments that `createCategory` passes to
 * `createServiceGroup`, so change both together.
 */
const makeApiParams = ([fields, key]: readonly [fields: CategoryFields, idempotencyKey: string]) => ({
  httpMethod: 'POST',
  headers: { 'Idempotency-Key': key },
  body: buildServiceGroupCreateRequest(fields),
});

const { createServiceGroup } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { serviceGroup: { url: COMMAND, operations: [['create', { makeApiParams }]] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'service-groups-api',
  ),
);

/** Gives the new category's id. */
export async function createCategory(fields: CategoryFields, idempotencyKey: string) {
  const { body } = await createServiceGroup<{ data: JsonApiResource<ServiceCategory> }>(
    fields,
    idempotencyKey,
  );
  // The id stands outside the attributes in JSON:API. Spread first, the attributes can't override
  // it.
  serviceCategoriesStore.addCategory({ ...body.data.attributes!, id: body.data.id });
  return body.data.id;
}
