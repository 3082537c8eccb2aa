/*
 * Reads terminal offers, purchases and shipping details from the API, and sends the shipping
 * details and the purchase itself. The actions are generated from one table of resources and bound
 * to the store. The exported functions wrap what they send in a JSON:API document and flatten what
 * comes back into plain objects. Both writes name the offer in the query, not in the body.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import {
  PROVIDER_OFFER_PARAM,
  type ProviderOfferType,
  type ProviderPurchaseFields,
  type ShippingDetails,
  type TerminalOfferFields,
} from '#src/payment-processing/wire.ts';

/**
 * Allows the parameters of all offer types on a write; nameOffer fills in just one per call.
 */
const ofOffer = { queryParams: Object.values(PROVIDER_OFFER_PARAM) };

const providerPurchaseApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          terminalOffer: { url: 'terminal-offers', operations: ['list'] },
          providerPurchase: { url: 'provider-purchases', operations: ['list', ['create', ofOffer]] },
          shippingDetails: {
            url: 'provider-purchases/shipping-details',
            operations: ['single-read', ['single-update', ofOffer]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'provider-purchase-api',
  ),
);

interface Resource<Fields> {
  id: string;
  attributes: Omit<Fields, 'id'>;
}
/**
 * JSON:API keeps the id beside the attributes. {id: '7', attributes: {name: 'A'}} becomes {id:
 * '7', name: 'A'}.
 */
const rowOf = <Fields>({ id, attributes }: Resource<Fields>) => ({ id, ...attributes }) as Fields;

export async function readTerminalOffers() {
  const { body } = await providerPurchaseApi.readTerminalOfferList<{
    data: Resource<TerminalOfferFields>[];
  }>();
  return body.data.map(rowOf);
}

export async function readProviderPurchases() {
  const { body } = await providerPurchaseApi.readProviderPurchaseList<{
    data: Resource<ProviderPurchaseFields>[];
  }>();
  return body.data.map(rowOf);
}

/** The shipping details of the last purchase, or of one that was begun. */
export async function readShippingDetails() {
  const { body } = await providerPurchaseApi.readShippingDetails<{
    data: { attributes: ShippingDetails } | null;
  }>();
  // Null tells the shipping form to suggest an address instead.
  return body.data?.attributes ?? null;
}

interface Offer {
  offerType: ProviderOfferType;
  offerId: string;
}

const nameOffer = ({ offerType, offerId }: Offer) => ({ [PROVIDER_OFFER_PARAM[offerType]]: offerId });

const shippingDetailsUpdateRequestFromForm = (attributes: ShippingDetails) => ({
  data: { type: 'shipping-details-update-requests', attributes },
});

/**
 * The rest pattern gathers offerType and offerId, so only the form's values end up in the body.
 */
export const updateShippingDetails = ({ formValues, ...offer }: Offer & { formValues: ShippingDetails }) =>
  providerPurchaseApi.updateShippingDetails(
    shippingDetailsUpdateRequestFromForm(formValues),
    nameOffer(offer),
  );

interface Payment {
  paymentPreferenceId: string;
  idempotencyKey: string;
}

const providerPurchaseCreateRequest = (attributes: Payment) => ({
  data: { type: 'provider-purchase-create-requests', attributes },
});

export async function createProviderPurchase({
  paymentMethod,
  ...offer
}: Offer & { paymentMethod: Payment }) {
  const { body } = await providerPurchaseApi.createProviderPurchase<{
    data: Resource<ProviderPurchaseFields>;
  }>(providerPurchaseCreateRequest(paymentMethod), nameOffer(offer));
  return rowOf(body.data);
}
