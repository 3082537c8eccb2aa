/*
 * Sells a card terminal through a wizard: choose an offer, give shipping details, pay, see the
 * confirmation. TerminalPurchase loads the offers, the stored shipping details and the past
 * purchases together and hands each step what it needs. The chosen offer and the finished purchase
 * are known by ids in the address, while details saved or an order placed during the visit sit in
 * state and win over the loaded data. A step counts as ready once the data it depends on exists,
 * so payment needs both an offer and shipping details. The payment step passes its order up, and
 * the address then moves on to the result.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { hasApiErrorCode, mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { navigateBack, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { cityLine, hasPostcodes } from '#src/localisation/places/cityLine.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { BillingAndPaymentForm } from '#src/payment-processing/shared/BillingAndPaymentForm.tsx';
import { BillingPaymentMethodProvider } from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import { TerminalModelImage } from '#src/payment-processing/shared/TerminalRow.tsx';
import { PaymentFormError } from '#src/payment-processing/shared/usePaymentFormSubmit.ts';
import { usePlatformPaymentSubmit } from '#src/payment-processing/shared/usePlatformPaymentSubmit.ts';
import { usePurchaseBilling } from '#src/payment-processing/shared/usePurchaseBilling.ts';
import { addressLabels } from '#src/shared-ui/address/addressLabels.ts';
import { __ } from '#src/payment-processing/texts.ts';
import {
  PLATFORM_PAYMENT_REFUSAL,
  PROVIDER_OFFER_PARAM,
  PROVIDER_OFFER_TYPE,
  type ProviderPurchaseFields,
  type ShippingDetails,
  type TerminalOfferFields,
} from '#src/payment-processing/wire.ts';
import { CARD_TERMINAL_STEPS, cardTerminalsPath, SETTINGS_PATHS } from '#src/settings/paths.ts';
import { useBillingTax, useBillingTaxAddress } from '#src/settings/shared/billingInformation.ts';
import { getBillingTaxSummary } from '#src/settings/shared/billingTaxSummary.ts';
import { readLocation } from '#src/settings/shared/locations.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import {
  createProviderPurchase,
  readProviderPurchases,
  readShippingDetails,
  readTerminalOffers,
  updateShippingDetails,
} from './providerPurchaseApi.ts';
import { parcelAddress } from './parcelAddress.ts';

const Fields = FormBinding.of<ShippingDetails>();

const BASE = cardTerminalsPath(CARD_TERMINAL_STEPS.PURCHASE);
const offerType = PROVIDER_OFFER_TYPE.TERMINAL;
/**
 * Looked up in the same map that providerPurchaseApi.ts uses for its requests, so the page's
 * address and the API call the offer by one name.
 */
const OFFER = PROVIDER_OFFER_PARAM[offerType];
/**
 * Holds the id of the finished order: showOrder writes it, and TerminalPurchase reads it back to
 * find what the result step shows.
 */
const PURCHASE = 'purchaseId';
/**
 * The shipping and payment steps find their offer through this parameter, so the wizard is told to
 * keep it. Declared outside the component, the array stays the same one from render to render.
 */
const KEPT_QUERY_KEYS = [OFFER];

const leave = () => navigateBack(SETTINGS_PATHS.CARD_TERMINALS, { strict: true });

/**
 * Loading starts when TerminalPurchase mounts, which is why it is a component of its own beneath
 * the gate.
 */
export default function TerminalPurchasePage() {
  return (
    <PermissionGate keys="edit_billing_info" withPlaceholder>
      <TerminalPurchase />
    </PermissionGate>
  );
}

/**
 * The three reads start at once and succeed or fail as one: if any rejects, there is no partial
 * data, and the wizard gets an error with a retry. Having no stored shipping details is not a
 * failure, as they then come back as null.
 */
async function readWhatIsKnown() {
  const [offers, shipping, purchases] = await Promise.all([
    readTerminalOffers(),
    readShippingDetails(),
    readProviderPurchases(),
  ]);
  return { offers, shipping, purchases };
}

/** The address names the offer and the server keeps the shipping details, so the bank's page loses neither. */
function TerminalPurchase() {
  const { data, error, retry } = useLoadOnMount(readWhatIsKnown);
  // Without this permission the location read below is given no id.
  const { onlineBooking: maySeeLocations } = usePermissions();
  // An empty list leaves this undefined, and with it the id of the read below.
  const [first] = useSelector(locationSelectors.getExistingLocationList);
  // It only suggests where to send the terminal, so the form works without it.
  const location = useNewestRead(maySeeLocations ? first?.id : undefined, (id) => readLocation(id));
  const offerId = useAddressParam(OFFER);
  const purchaseId = useAddressParam(PURCHASE);
  // Kept here rather than in ShippingStep, because the payment step needs the details after the
  // shipping step is gone.
  const [saved, setSaved] = useState<ShippingDetails>();
  const [bought, setBought] = useState<ProviderPurchaseFields>();

  // Undefined if the address names no offer or one that isn't on the list. The shipping and
  // payment steps are then not ready.
  const offer = data?.offers.find(({ id }) => id === offerId);
  // Details saved during this visit win over the loaded ones, which date from before the save.
  // With neither, this is null or undefined and payment stays closed.
  const shipping = saved ?? data?.shipping;
  // The fresh order has to be added because the loaded list was read before it existed. After a
  // reload that state is empty, and the same id is found in the list instead. An id that matches
  // nothing leaves the result step not ready.
  const purchase = [bought, ...(data?.purchases ?? [])].find((one) => one && one.id === purchaseId);

  // The order goes into state before the address changes, so that it can be found as soon as the
  // address names it.
  function showOrder(order: ProviderPurchaseFields) {
    setBought(order);
    // Replaces the payment, so that Back never leads to a form that pays again.
    redirectTo(`${BASE}/done`, { queryParams: { [PURCHASE]: order.id } });
  }
  // A snapshot from when the page loaded. PaymentStep takes an order outside it for the new one,
  // so it must not be refreshed after a payment attempt.
  const seenIds = data?.purchases.map(({ id }) => id) ?? [];
  // There are no steps until both the data and the location read have settled, since the shipping
  // form takes its starting values from them. Until then, waiting is an object with the error and
  // the retry, and afterwards it is false. Each step's content repeats the condition of its
  // isReady, which also assures the compiler that the offer, details or purchase it passes on
  // exist.
  return (
    <WizardModal
      title={__('Buy a terminal')}
      basePath={BASE}
      keptQueryKeys={KEPT_QUERY_KEYS}
      waiting={(!data || location.isLoading) && { error, retry }}
      onClose={leave}
      steps={
        data && !location.isLoading
          ? [
              { id: 'offer', content: <OfferStep offers={data.offers} /> },
              {
                id: 'shipping',
                isReady: Boolean(offer),
                content: offer && <ShippingStep offer={offer} shipping={shipping} onSaved={setSaved} />,
              },
              {
                id: 'payment',
                isReady: Boolean(offer && shipping),
                content: offer && shipping && (
                  <BillingPaymentMethodProvider>
                    <PaymentStep offer={offer} shipping={shipping} seenIds={seenIds} onBought={showOrder} />
                  </BillingPaymentMethodProvider>
                ),
              },
              {
                id: 'done',
                isReady: Boolean(purchase),
                isResult: true,
                content: purchase && <OrderedStep purchase={purchase} />,
              },
            ]
          : []
      }
    />
  );
}

/**
 * Picture, text and price. The minmax(0, 1fr) lets the middle column shrink below the width of its
 * content, so a long description wraps instead of pushing the price out.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: '200',
  padding: '200',
});
// On a phone the price stands below the address, which needs the width.
const orderRow = css({
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr)',
  alignItems: 'center',
  gap: '200',
  padding: '200',
  tablet: { gridTemplateColumns: 'auto minmax(0, 1fr) auto' },
});
/**
 * Column 2 puts the price under the address rather than under the picture. In the tablet layout it
 * flows into the third column instead.
 */
const orderTotal = css({ gridColumn: '2', tablet: { gridColumn: 'auto', textAlign: 'end' } });

/**
 * Picking a card both chooses the offer and moves on, so the step has no next button.
 */
function OfferStep({ offers }: { offers: readonly TerminalOfferFields[] }) {
  const { money } = useBusinessFormats();
  // The choice is kept in the address alone. TerminalPurchase looks the offer up again from there,
  // so a reload or the Back button works without any state.
  const choose = (id: string) => navigateTo(`${BASE}/shipping`, { queryParams: { [OFFER]: id } });
  return (
    <WizardStepFrame
      title={__('Which terminal is right for you?')}
      subtitle={__('Prices don’t include tax. You pay once, and the terminal is yours to keep.')}
      nextButton={null}
    >
      {offers.map(({ id, name, description, model, price }) => (
        <SelectableCard key={id} aria-label={`${name}, ${money(price)}`} onAction={() => choose(id)}>
          <div className={row}>
            <TerminalModelImage model={model} />
            <div>
              <Text font="body-s-semibold">{name}</Text>
              <Text color="neutralFaded">{description}</Text>
            </div>
            <Text font="body-s-semibold">{money(price)}</Text>
          </div>
        </SelectableCard>
      ))}
    </WizardStepFrame>
  );
}

interface ShippingStepProps {
  offer: TerminalOfferFields;
  /**
   * Null or undefined means nothing is stored yet, and the form starts from the account and the
   * location.
   */
  shipping: ShippingDetails | null | undefined;
  onSaved: (details: ShippingDetails) => void;
}

const FIELDS = ['name', 'phoneNumber', 'address', 'postcode', 'city'] as const;
/**
 * Ties each form field to the place the API names in its errors. Only the phone number is spelled
 * differently there: phoneNumber belongs to /data/attributes/phone-number, while city is simply
 * /data/attributes/city. A new field of more than one word needs the same care.
 */
const FIELD_RULES = FIELDS.map((field) => ({
  field,
  jsonPointer: `/data/attributes/${field === 'phoneNumber' ? 'phone-number' : field}`,
}));

function ShippingStep({ offer, shipping, onSaved }: ShippingStepProps) {
  const { goToNext } = useWizardContext();
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  // The same first location that TerminalPurchase reads before showing the steps. It is taken from
  // the store, not passed down as a prop.
  const [location] = useSelector(locationSelectors.getExistingLocationList);
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  const required = formValidators.requiredText(__('This field is required'));

  // Stores the details on the server first, so that they outlive a trip to the bank's page.
  async function save(formValues: ShippingDetails, { setErrors }: FormHelpers<ShippingDetails>) {
    try {
      await updateShippingDetails({ formValues, offerType, offerId: offer.id });
    } catch (error) {
      // Leaving here keeps the buyer on the form with the errors shown; nothing is handed up and
      // the wizard doesn't move.
      return setErrors(mapApiErrorsToFormErrors(error, { fields: FIELD_RULES }));
    }
    // Must come before goToNext: on a first purchase there are no loaded details, so the payment
    // step only becomes ready through this call.
    onSaved(formValues);
    goToNext();
  }

  // Stored details are taken whole and never mixed with the fallbacks. Missing pieces of the
  // account or location become empty text, which the required rule then asks the buyer to fill in.
  const initialValues = shipping ?? {
    name: fullNameOf(account),
    phoneNumber: account?.mobileNumber ?? '',
    address: location ? parcelAddress(location) : '',
    postcode: location?.postcode ?? '',
    city: location?.city ?? '',
  };
  // The postcode is a required field, so it is rendered only for countries that use postcodes.
  return (
    <FormBinding initialValues={initialValues} onSubmit={save}>
      <UnsavedFormPrompt basePath={BASE} />
      <WizardFormStep title={__('Where should we send the terminal?')} subtitle={offer.name}>
        <Fields.TextField name="name" label={__('Recipient')} autoComplete="name" validate={required} />
        <Fields.PhoneNumberField name="phoneNumber" label={__('Phone number')} validate={required} />
        <Fields.TextField
          name="address"
          label={__('Address')}
          autoComplete="street-address"
          validate={required}
        />
        {hasPostcodes(countryCode) && (
          <Fields.TextField
            name="postcode"
            label={addressLabels(countryCode).postcode}
            autoComplete="postal-code"
            validate={required}
          />
        )}
        <Fields.TextField name="city" label={__('City')} autoComplete="address-level2" validate={required} />
      </WizardFormStep>
    </FormBinding>
  );
}

interface PaymentStepProps {
  offer: TerminalOfferFields;
  shipping: ShippingDetails;
  /** The orders from before this one. */
  seenIds: readonly string[];
  onBought: (order: ProviderPurchaseFields) => void;
}

/**
 * The first two refusals are certain, so their messages ask for another way to pay. Anything else,
 * such as a lost connection, leaves the outcome open. The promise in that last message rests on
 * the idempotency key and the search for a new order in PaymentStep.
 */
function describeFailure(error: unknown) {
  if (hasApiErrorCode(error, PLATFORM_PAYMENT_REFUSAL.DECLINED))
    return __('The payment was declined. Nothing was ordered. Choose another way to pay.');
  if (hasApiErrorCode(error, PLATFORM_PAYMENT_REFUSAL.METHOD_UNAVAILABLE))
    return __('This payment method can’t be used anymore. Choose another one.');
  return __('We don’t know yet whether the order went through. Try again: you won’t be charged twice.');
}

/** The price with tax. Until the billing details are saved, the tax follows the address being typed. */
function useTerminalTotal(offer: TerminalOfferFields, isBillingInformationSetUp: boolean) {
  const { money } = useBusinessFormats();
  const typed = useBillingTaxAddress();
  const { tax: rates } = useBillingTax(isBillingInformationSetUp ? 'saved' : typed);
  // Until the rates are there, the offer's own tax and total are shown, so the price is never
  // blank while they load.
  if (!rates) return { tax: money(offer.tax), total: money(offer.total) };
  // Starts from the price before tax, because offer.total already contains tax and would be taxed
  // twice.
  const summary = getBillingTaxSummary(rates, rates.isReverseChargeApplicable, offer.price, money);
  return { tax: summary.tax.formattedValue ?? '', total: summary.totalFormatted ?? '' };
}

/**
 * The button calls pay, which waits for submit to deliver the order. In between, the form calls
 * onSuccess with the chosen payment preference, and the order is created there. So pay itself
 * never talks to the purchase API, except to look for an order after a failure.
 */
function PaymentStep({ offer, shipping, seenIds, onBought }: PaymentStepProps) {
  const { profile, isBillingInformationSetUp, billingWaiting } = usePurchaseBilling();
  // The button uses submit, and the rest goes to BillingAndPaymentForm as props. Both must come
  // from the same call, or the button would not reach the form.
  const { submit, ...forms } = usePlatformPaymentSubmit<ProviderPurchaseFields>();
  const { tax, total } = useTerminalTotal(offer, isBillingInformationSetUp);
  const [isPaying, setPaying] = useState(false);
  const [problem, setProblem] = useState<string>();
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  // cityLine expects the postcode under another name than the shipping details use.
  const town = cityLine({ ...shipping, postalCode: shipping.postcode }, countryCode);

  /** If the answer got lost, the list of orders says whether there is a new one. */
  const findOrder = async () => (await readProviderPurchases()).find(({ id }) => !seenIds.includes(id));
  // Gives the hook a way to ask whether an order has come through already. With orders 4 and 5
  // seen at loading and 4, 5 and 6 listed now, findOrder returns 6 and the answer is true; with
  // only 4 and 5 it is false.
  const withKey = useIdempotencyKey<object>(async () => Boolean(await findOrder()));

  async function pay() {
    // A second submit during a payment is ignored.
    if (isPaying) return;
    setPaying(true);
    setProblem(undefined);
    try {
      // After success the button stays pending on purpose: the page is about to move to the
      // result, and freeing the button would allow another payment.
      onBought(await submit(isBillingInformationSetUp));
    } catch (error) {
      // An error doesn't prove that nothing was ordered, since the answer may have been lost on
      // the way. So the list is checked before any failure is reported, and a new order there
      // counts as success. If that check fails too, the outcome stays unknown. A PaymentFormError
      // skips the check and the callout below.
      const order = error instanceof PaymentFormError ? undefined : await findOrder().catch(() => undefined);
      if (order) return onBought(order);
      if (!(error instanceof PaymentFormError)) setProblem(describeFailure(error));
      // Reached only when no order was found, so the buyer can try again.
      setPaying(false);
    }
  }

  // Empty parts of the address are dropped before joining, so no stray commas appear. withKey is
  // given the offer and the payment preference that make up this purchase and supplies the key
  // that createProviderPurchase sends along.
  return (
    <WizardStepFrame
      title={__('Review and pay')}
      onSubmit={pay}
      isPending={isPaying}
      waiting={billingWaiting}
      goToNextButtonLabel={__('Pay %{amount}', { amount: total })}
    >
      <Card>
        <div className={orderRow}>
          <TerminalModelImage model={offer.model} />
          <div>
            <Text font="body-s-semibold">{offer.name}</Text>
            <Text color="neutralFaded">
              {[shipping.name, shipping.address, town].filter(Boolean).join(comma())}
            </Text>
          </div>
          <div className={orderTotal}>
            <Text font="body-s-semibold">{total}</Text>
            <Text font="body-xs-regular" color="neutralFaded">
              {__('including %{tax} tax', { tax })}
            </Text>
          </div>
        </div>
      </Card>
      <BillingAndPaymentForm
        {...forms}
        amount={offer.total}
        profile={profile}
        onSuccess={({ paymentPreferenceId }) =>
          withKey({ offerId: offer.id, paymentPreferenceId }, (idempotencyKey) =>
            createProviderPurchase({
              paymentMethod: { paymentPreferenceId, idempotencyKey },
              offerType,
              offerId: offer.id,
            }),
          )
        }
      />
      {problem && <Callout variant="error" role="alert" description={problem} />}
    </WizardStepFrame>
  );
}

/**
 * Name and model come from the purchase, not from the offer, so the purchase id in the address is
 * enough to show this step again.
 */
const OrderedStep = ({ purchase }: { purchase: ProviderPurchaseFields }) => (
  <WizardStepFrame
    isSuccess
    title={__('Your terminal is on its way')}
    subtitle={__(
      'The terminal should arrive by %{date}. You can then activate it from your list of terminals.',
      {
        date: formatDate(purchase.arrivesOn, { format: 'longDateFormat' }),
      },
    )}
  >
    <Flex alignItems="center" gap="200">
      <TerminalModelImage model={purchase.model} />
      <Text font="body-s-semibold">{purchase.name}</Text>
    </Flex>
  </WizardStepFrame>
);
