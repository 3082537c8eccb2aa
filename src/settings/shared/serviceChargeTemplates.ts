/*
 * Reads, saves and deletes service charge templates over the API, and offers selectors on the
 * copies in the store. A list that was read is handed to `keepListed`, and the selectors then work
 * from the store. `readServiceCharge` joins both halves: it reads the whole list, and then picks
 * one template from the store.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { settings } from '#src/core/startup/settings.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { byName } from '#src/settings/reordering/byName.ts';
import {
  type ServiceChargeTemplate,
  ServiceChargeTemplates,
} from '#src/settings/service-charges/ServiceChargeTemplate.ts';
import { keepListed } from './storedLists.ts';

/** The sale that is being put together, as far as lists outside the checkout need to know it. */
interface Cart {
  id: string;
  serviceCharges?: readonly { templateId: string }[];
}

/**
 * Shares its name with the interface above: one is a type, the other the value that selectors pass
 * to the session.
 */
const Cart = new ApiModel<Cart>({ modelName: 'Cart', jsonApiType: 'carts' });

/**
 * Without a cart, or without charges in it, the list is empty, and so no template is filtered out
 * below.
 */
const getAppliedServiceChargesIds = (cart: Cart | undefined) =>
  cart?.serviceCharges?.map(({ templateId }) => templateId) ?? [];

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        { template: { url: 'service-charge-templates', operations: ['list', 'create', 'patch', 'delete'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'service-charges-api',
  ),
);

const { deleteServiceChargeTemplateFromORM } = bindDispatchers(
  store,
  createOrmActions({
    deleteServiceChargeTemplateFromORM: (session, id: string) => session.delete(ServiceChargeTemplates, id),
  }),
);

export const readServiceChargeTemplatesList = async () =>
  keepListed(ServiceChargeTemplates, await api.readTemplateList());

/**
 * With an id the template is patched, without one it is created. The id travels beside the body,
 * which is why the attributes leave it out.
 */
export function saveServiceCharge(id: string | undefined, attributes: Omit<ServiceChargeTemplate, 'id'>) {
  const body = ServiceChargeTemplates.toApiResource(attributes);
  return id ? api.patchTemplate(id, body) : api.createTemplate(body);
}

/**
 * The server goes first: if it refuses, the error leaves this function and the template stays in
 * the store.
 */
export async function deleteServiceCharge(id: string) {
  await api.deleteTemplate(id);
  deleteServiceChargeTemplateFromORM(id);
}

/**
 * `toSorted` returns a new array, so the session's own result keeps its order.
 */
const allTemplates = (session: Session) => session.all(ServiceChargeTemplates).toSorted(byName);

export const serviceChargeTemplateSelectors = wrapSelectors({
  getAllTemplates: allTemplates,
  // Gives null, not undefined, when nothing is found.
  getTemplateById: (session, id: string | undefined) => session.get(ServiceChargeTemplates, id) ?? null,
  // With templates 1, 2 and 3 and a cart that has 2 applied, 1 and 3 remain, still sorted by name.
  getTemplatesNotAppliedToCart(session) {
    const applied = getAppliedServiceChargesIds(session.first(Cart));
    return allTemplates(session).filter(({ id }) => !applied.includes(id));
  },
});

/**
 * The state is fetched after the list has been awaited; a state taken earlier wouldn't contain
 * what the read brought in. An id that is still not found then throws `GONE`, so callers never
 * receive null.
 */
export async function readServiceCharge(id: string) {
  await readServiceChargeTemplatesList();
  const charge = serviceChargeTemplateSelectors.getTemplateById(store.getState(), id);
  if (!charge) throw GONE;
  return charge;
}
