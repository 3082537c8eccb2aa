/*
 * Mounts the card frames of the provider whose script defines the global Frames, and makes card
 * tokens from them. There is one such object for the page, so its handlers are cleared before new
 * ones are added and again on destroy. Mounting registers the handlers, gives the elements their
 * ids and calls init last. Scheme names become brand codes in the same way while somebody types
 * and when the token arrives.
 */
import { settings } from '#src/core/startup/settings.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { HOSTED_FIELDS, type HostedField, lookOf, type MountHostedFields, placeOf } from './HostedFields.ts';
import { loadProviderScript } from './loadProviderScript.ts';

export const CARD_FRAME_FIELDS = {
  HOLDER: 'card-holder',
  NUMBER: 'card-number',
  EXPIRY_DATE: 'expiry-date',
  CVV: 'cvv',
} as const;

const CARD_FRAME_STYLE = {
  fontFamily: '"Roobert PRO", AktivGroteskVF, sans-serif',
  fontWeight: '400',
  letterSpacing: 'normal',
  fontSize: '15px',
  '-webkit-font-smoothing': 'antialiased',
};

const CARD_FRAME_SCHEME_BRANDS = new Map([
  ['Visa', 'visa'],
  ['Mastercard', 'mastercard'],
  ['American Express', 'amex'],
  ['Diners Club', 'dinersclub'],
  ['Maestro', 'mastercard'],
  ['Discover', 'discover'],
]);
/**
 * "American Express" gives "amex", and Maestro shares Mastercard's code. A scheme that isn't in
 * the map falls back to its own name in lower case, and a missing one to an empty text.
 */
const brandOf = (scheme = '') => CARD_FRAME_SCHEME_BRANDS.get(scheme) ?? scheme.toLowerCase();

const IDS: Record<HostedField, string> = {
  number: CARD_FRAME_FIELDS.NUMBER,
  expiry: CARD_FRAME_FIELDS.EXPIRY_DATE,
  cvv: CARD_FRAME_FIELDS.CVV,
};
/**
 * Goes from an element's id back to our field. The assertion relies on events naming one of the
 * ids in IDS, which are the ones given to the elements here.
 */
const fieldNamed = (id: string) => HOSTED_FIELDS.find((field) => IDS[field] === id)!;

interface FrameEvent {
  element: string;
}

/** As much of the provider's script as is used here. */
interface Frames {
  init: (options: {
    publicKey: string;
    localization: string;
    labels: Record<string, string>;
    style: { base: object; placeholder: { base: object } };
  }) => void;
  addEventHandler: {
    (event: 'frameFocus' | 'frameBlur', handler: (event: FrameEvent) => void): void;
    (
      event: 'frameValidationChanged',
      handler: (event: FrameEvent & { isValid: boolean; isEmpty: boolean }) => void,
    ): void;
    (event: 'paymentMethodChanged', handler: (event: { paymentMethod?: string }) => void): void;
  };
  removeAllEventHandlers: () => void;
  cardholder: { name: string };
  /**
   * Takes no card data and no name: the frames hold the one, and cardholder must be set beforehand
   * for the other.
   */
  submitCard: () => Promise<{ token: string; scheme: string }>;
  /** Lets a card be submitted again. */
  enableSubmitForm: () => void;
}

export const loadCardFrames = () => loadProviderScript<Frames>(settings.CARD_FRAMES_SCRIPT_URL, 'Frames');

export const mountCheckoutFrames: MountHostedFields = async ({ root, labels, onChange, onBrand }) => {
  const frames = await loadCardFrames();
  // Handlers of an earlier mount that wasn't destroyed would otherwise go on calling its onChange
  // and onBrand.
  frames.removeAllEventHandlers();
  // Focus and blur arrive as two events, and both become a change of isFocused.
  frames.addEventHandler('frameFocus', ({ element }) => onChange(fieldNamed(element), { isFocused: true }));
  frames.addEventHandler('frameBlur', ({ element }) => onChange(fieldNamed(element), { isFocused: false }));
  frames.addEventHandler('frameValidationChanged', ({ element, isValid, isEmpty }) =>
    onChange(fieldNamed(element), { isValid, isEmpty }),
  );
  // A missing payment method is passed on without a lookup, so onBrand hears that the brand isn't
  // known.
  frames.addEventHandler('paymentMethodChanged', ({ paymentMethod }) =>
    onBrand(paymentMethod && brandOf(paymentMethod)),
  );
  // Done before init, so that the elements already carry their ids when the frames are set up.
  for (const field of HOSTED_FIELDS) placeOf(root, field).id = IDS[field];
  const { text, placeholder } = lookOf(root);
  frames.init({
    publicKey: settings.CARD_FRAMES_PUBLIC_KEY ?? '',
    localization: getCurrentLocale().locale,
    labels: Object.fromEntries(HOSTED_FIELDS.map((field) => [IDS[field], labels[field]])),
    style: {
      base: { ...CARD_FRAME_STYLE, ...text },
      placeholder: { base: placeholder },
    },
  });

  return {
    async createToken(holderName) {
      // The name is set on the shared object just before submitting, so a second try takes the
      // name as it is then.
      frames.cardholder = { name: holderName };
      try {
        const { token, scheme } = await frames.submitCard();
        return { token, brand: brandOf(scheme) };
      } finally {
        // Runs after success and failure alike, so the person can submit again after a refusal. An
        // error from submitCard still reaches the caller.
        frames.enableSubmitForm();
      }
    },
    destroy: () => frames.removeAllEventHandlers(),
  };
};
