/*
 * Mounts Adyen's secured card fields into the page's elements and makes card tokens from them.
 * Mounting fetches the script and the client key, starts the checkout, names the elements and then
 * puts the frames into them. Events come back with Adyen's field names, which are turned into
 * HostedField before onChange hears of them. The brand and the promise for the encrypted data are
 * shared by the event handlers and createToken.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt, settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { HOSTED_FIELDS, type HostedField, lookOf, type MountHostedFields, placeOf } from './HostedFields.ts';
import { loadProviderScript } from './loadProviderScript.ts';

export const SECURED_CARD_FIELDS = {
  NUMBER: 'encryptedCardNumber',
  EXPIRATION_DATE: 'encryptedExpiryDate',
  CVV: 'encryptedSecurityCode',
  NAME: 'cardHolderName',
  POSTAL_CODE: 'cardHolderPostalCode',
} as const;

const SECURED_FIELD_STYLES = {
  fontSize: '15px',
  fontFamily: '"Roobert PRO", sans-serif',
  fontWeight: '400',
  letterSpacing: 'normal',
};

const NAMES: Record<HostedField, string> = {
  number: SECURED_CARD_FIELDS.NUMBER,
  expiry: SECURED_CARD_FIELDS.EXPIRATION_DATE,
  cvv: SECURED_CARD_FIELDS.CVV,
};
/**
 * Goes from Adyen's name back to ours. The assertion relies on events coming from the three fields
 * in NAMES, the only ones that get a place in the page.
 */
const fieldNamed = (name: string) => HOSTED_FIELDS.find((field) => NAMES[field] === name)!;

interface FieldEvent {
  fieldType: string;
}

/** As much of the provider's script as is used here. */
type StartAdyen = (options: { clientKey: string; locale: string }) => Promise<{
  create: (
    type: 'securedfields',
    options: {
      styles: object;
      ariaLabels: Record<string, { label: string }>;
      onFocus: (event: FieldEvent & { focus: boolean }) => void;
      onFieldValid: (event: FieldEvent & { valid: boolean; empty: boolean }) => void;
      onBrand: (event: { brand: string }) => void;
      onSubmit: (state: { data: { paymentMethod: Record<string, string> } }) => void;
    },
  ) => SecuredFields;
}>;
interface SecuredFields {
  mount: (root: HTMLElement) => void;
  unmount: () => void;
  /** Encrypts what was typed, anew each time, and hands it to `onSubmit`. */
  submit: () => void;
}

const { readAdyenClientKey } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { adyenClientKey: { url: 'adyen_client_key', operations: ['single-read'] } },
        { rootUrl: serviceAt('PAYMENTS_API_URL'), adapter: 'raw' },
      ],
    ],
    'payments-api',
  ),
);

export const mountAdyenFields: MountHostedFields = async ({ root, labels, onChange, onBrand }) => {
  // Neither request needs the other's answer, so they run side by side. If one fails, mounting
  // rejects before any frame is made.
  const [startAdyen, { body }] = await Promise.all([
    loadProviderScript<StartAdyen>(settings.ADYEN_SCRIPT_URL, 'AdyenCheckout'),
    readAdyenClientKey<{ client_key: string }>(),
  ]);
  const { locale } = getCurrentLocale();
  const checkout = await startAdyen({ clientKey: body.client_key, locale });
  const { text, placeholder } = lookOf(root);
  let brand = '';
  // Replaced at each createToken. onSubmit looks the variable up when it runs, so it resolves the
  // newest promise.
  let encrypted = Promise.withResolvers<Record<string, string>>();
  const fields = checkout.create('securedfields', {
    styles: { base: { ...SECURED_FIELD_STYLES, ...text }, placeholder: { base: placeholder } },
    ariaLabels: Object.fromEntries(HOSTED_FIELDS.map((field) => [NAMES[field], { label: labels[field] }])),
    onFocus: ({ fieldType, focus }) => onChange(fieldNamed(fieldType), { isFocused: focus }),
    onFieldValid: ({ fieldType, valid, empty }) =>
      onChange(fieldNamed(fieldType), { isValid: valid, isEmpty: empty }),
    // The brand is kept for createToken, which has no other source for it. An empty brand is
    // reported as undefined, as onBrand expects while the brand is unknown.
    onBrand: (event) => {
      brand = event.brand;
      onBrand(brand || undefined);
    },
    onSubmit: ({ data }) => encrypted.resolve(data.paymentMethod),
  });
  // Adyen finds the places for its frames by data-cse, so the names must be set before mount.
  for (const field of HOSTED_FIELDS) placeOf(root, field).dataset.cse = NAMES[field];
  fields.mount(root);

  return {
    async createToken(holderName) {
      // A promise settles only once, so a second token needs a new one. It has to be in place
      // before submit, or the answer could go to the old promise.
      encrypted = Promise.withResolvers();
      fields.submit();
      // The holder's name is typed outside the frames and is added as plain text beside the
      // encrypted values. The token is all of this as one JSON text.
      const card = { ...(await encrypted.promise), [SECURED_CARD_FIELDS.NAME]: holderName };
      return { token: JSON.stringify(card), brand };
    },
    destroy: () => fields.unmount(),
  };
};
