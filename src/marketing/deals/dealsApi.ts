import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import {
  DEAL_RESOURCE as TYPE,
  type DealConfiguration,
  type DealStatus,
  type DealType,
} from '#src/marketing/wire.ts';
import { paramNames } from '#src/core/rest/paramNames.ts';

interface DealsQuery {
  /** A part of the name or the code. */
  query?: string;
  dealKinds?: readonly DealType[];
  dealStatuses?: readonly DealStatus[];
  pageSize?: number;
  /** Begun, and not over. */
  ongoing?: boolean;
  /** Only deals that clients can use when they book online. */
  onlineOnly?: boolean;
}

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          deals: {
            url: TYPE.DEAL,
            operations: [
              'read',
              'create',
              'update',
              'patch',
              [
                'list',
                {
                  actionName: 'readDealsList',
                  queryParams: paramNames<DealsQuery>({
                    query: true,
                    dealKinds: true,
                    dealStatuses: true,
                    pageSize: true,
                    ongoing: true,
                    onlineOnly: true,
                  }),
                },
              ],
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'deals-api',
  ),
);

/** The deal lands in the tables. */
export const { readDeals } = api;

interface ListAnswer {
  data: { id: string }[];
  /** The number of deals that match, and of all the business's deals. */
  meta: { total: number; allCount: number };
}

/** The deals themselves land in the tables. */
export async function readDealsList(query: DealsQuery) {
  const { body } = await api.readDealsList<ListAnswer>({ ...query });
  return { ...body.meta, ids: body.data.map(({ id }) => id) };
}

export const buildUpdateDealRequest = ({ status }: { status: DealStatus }) => ({
  data: { type: TYPE.UPDATE, attributes: { status } },
});

export const switchDeal = (id: string, status: DealStatus) =>
  api.patchDeals(id, buildUpdateDealRequest({ status }));

/** Returns the new deal's id. */
export async function createDeal(
  attributes: DealConfiguration & { dealType: DealType },
  idempotencyKey: string,
) {
  const data = { type: TYPE.DEAL, attributes: { ...attributes, idempotencyKey } };
  const { body } = await api.createDeals<{ data: { id: string } }>({ data });
  return body.data.id;
}

export const updateDeal = (id: string, attributes: DealConfiguration) =>
  api.updateDeals(id, { data: { id, type: TYPE.DEAL, attributes } });
