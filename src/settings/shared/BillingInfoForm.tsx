/*
 * Edits the name, address and VAT number for the platform's invoices, and lets a component outside
 * the form submit it. The saved details, or else the account's own name and country, become the
 * initial values. A submit passes through the reverse-charge question, the request, the reset of
 * the form and the caller's `onSuccess`, in that order. While nothing is saved yet, country,
 * region, postcode and VAT number also go to the draft billing details as they are typed. The
 * bridge between form and reference knows nothing of these fields, so the legal entity form shares
 * it.
 */
import { type RefObject, useEffect, useImperativeHandle, useRef } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { store } from '#src/core/store/store.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { getMappedCountries } from '#src/localisation/places/countries.ts';
import { addressLabels } from '#src/shared-ui/address/addressLabels.ts';
import { __ } from '#src/settings/texts.ts';
import type { BillingInformation } from '#src/settings/wire.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FieldsGridWrapper } from '#src/shared-ui/forms/FieldsGridWrapper.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { useSavedBillingDetails } from './BillingDetailsProvider.tsx';
import {
  billingFieldProps,
  billingFields,
  isKnownByOwnName,
  NO_BILLING_INFORMATION,
} from './billingFields.ts';
import {
  billingInformationSelectors,
  readBillingTax,
  readProviderBillingInformation,
  saveBillingInformation,
  useBillingTax,
} from './billingInformation.ts';
import { updateDraftBillingDetails } from './draftBillingDetails.ts';
import { numberRule } from './numberRule.ts';

const Fields = FormBinding.of<BillingInformation>();

/** What a form of billing details puts into its reference: of the older record, or of a legal entity. */
export interface BillingFormHandle {
  /** Resolves to "OK" once everything is saved. Otherwise the form shows why not, and keeps what was typed. */
  submitForm: () => Promise<unknown>;
  values: object;
  dirty: boolean;
}
export type BillingFormRef = RefObject<BillingFormHandle | null>;

interface BillingFormReferenceProps {
  formRef: BillingFormRef;
  /** Whether fields are still loading. Submitting the form waits for them. */
  isWaiting?: boolean;
}

/** Makes the nearest form available through the reference. */
export function BillingFormReference({ formRef, isWaiting = false }: BillingFormReferenceProps) {
  const form = FormBinding.useFormContext();
  // Submits that came while fields were loading, each kept as the function that resolves its
  // promise. A ref holds them across renders without causing one.
  const early = useRef<(() => void)[]>([]);
  useEffect(() => {
    // `splice(0)` empties the queue as it hands out the content, so a later wait can't resume the
    // same submit again.
    if (!isWaiting) for (const goOn of early.current.splice(0)) goOn();
  }, [isWaiting]);
  // Without a dependency list the handle is rebuilt after each render, so the owner reads the
  // latest `values` and `dirty`. A list that left out the form would freeze both.
  useImperativeHandle(formRef, () => ({
    ...form,
    async submitForm() {
      // Nothing but the effect above settles this promise. Whoever passes `isWaiting` must set it
      // to false when loading fails too, or the owner's submit stays pending.
      if (isWaiting) await new Promise<void>((goOn) => early.current.push(goOn));
      return form.submitForm();
    },
  }));
  return null;
}

/**
 * Reads the details anew for the form's `stored` option. The request is awaited for what it puts
 * into the store, and the selector then takes the record from there, because hooks can't run here.
 */
async function readSavedDetails(): Promise<BillingInformation> {
  await readProviderBillingInformation();
  const saved = billingInformationSelectors.getProviderBillingInformation(store.getState());
  // The request succeeded but left no record, so there are no details to compare or show.
  if (!saved) throw GONE;
  const { id: _, ...details } = saved;
  return details;
}

/**
 * Ties each form field to the place the API names in an error: `stateProvince` becomes
 * "/data/attributes/state-province". The list comes from the keys of the empty record, so a field
 * missing there gets no rule here.
 */
const FIELD_RULES = Object.keys(NO_BILLING_INFORMATION).map((field) => ({
  field,
  jsonPointer: `/data/attributes/${field.replaceAll(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`,
}));

interface BillingInfoFormProps {
  formRef: BillingFormRef;
  onSuccess?: () => unknown;
  /** For details that also go to the tax office, which needs the company's name and number. */
  eInvoicingMode?: boolean;
  /** Asks before a new VAT number makes the business account for the tax itself. */
  asksForReverseCharge?: boolean;
}

/**
 * The name and address on the platform's invoices. Needs a `BillingDetailsProvider` around it. The owner of the
 * reference submits the form.
 */
export function BillingInfoForm({
  formRef,
  onSuccess,
  eInvoicingMode = false,
  asksForReverseCharge = false,
}: BillingInfoFormProps) {
  const saved = useSavedBillingDetails();
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  // The `id` is dropped in both cases, as it isn't something to type or send. The placeholder
  // below exists so that both branches have the same shape.
  const { id: _, ...known } = saved ?? {
    ...NO_BILLING_INFORMATION,
    id: '',
    countryCode,
    firstName: account?.firstName ?? '',
    lastName: account?.lastName ?? '',
  };

  /** Returns false if the person decides against it. If the tax can't be read, there is nothing to ask. */
  async function mayReverseCharge(values: BillingInformation) {
    // Asks only about a number that differs from the saved one. Correcting a street beside an
    // unchanged VAT number goes straight to the request.
    if (!asksForReverseCharge || !values.vatNumber || values.vatNumber === known.vatNumber) return true;
    // The tax is read for the values about to be saved, not for the saved ones. A failed read
    // counts as "no reverse charge", so it can't block the save.
    const tax = await readBillingTax(values).catch(() => undefined);
    if (!tax?.isReverseChargeApplicable) return true;
    return confirm({
      title: __('Is this your VAT number?'),
      content: __(
        'If it is, we won’t charge you VAT. Your business will report it instead (reverse charge).',
      ),
      ctaLabel: __('Yes, save it'),
    }).then(
      () => true,
      () => false,
    );
  }

  async function save(typed: BillingInformation, { setErrors, resetForm }: FormHelpers<BillingInformation>) {
    // Someone who is known by their own name has no company name to send, so a leftover one is
    // emptied. E-invoicing mode is part of that decision, but isn't itself saved.
    const values = isKnownByOwnName({ ...typed, eInvoicingMode }) ? { ...typed, companyName: '' } : typed;
    // Must come before the request: a refusal then leaves both the server and the typed text as
    // they were.
    if (!(await mayReverseCharge(values))) return undefined;
    try {
      await saveBillingInformation(values);
    } catch (error) {
      setErrors(
        mapApiErrorsToFormErrors(error, {
          fields: FIELD_RULES,
          globalMessage: __('Your billing details couldn’t be saved. Try again.'),
        }),
      );
      return undefined;
    }
    // Takes the values that were sent, including an emptied company name, as the form's new
    // starting point. It runs before `onSuccess`, so a caller that navigates there leaves a form
    // that has already been reset.
    resetForm({ values });
    updateDraftBillingDetails();
    // Outside the `try`, so a failure in the caller's own step isn't reported as a failed save.
    await onSuccess?.();
    return 'OK';
  }

  return (
    <FormBinding
      initialValues={known}
      stored={saved && { read: readSavedDetails, tables: ['billingInformation'] }}
      onSubmit={save}
    >
      <BillingFormReference formRef={formRef} />
      <UnsavedFormPrompt />
      <BillingInfoFields eInvoicingMode={eInvoicingMode} isNew={!saved} />
    </FormBinding>
  );
}

/**
 * Finds the input to focus on an error. Escaping keeps a quote or backslash in a name from
 * breaking the selector.
 */
const fieldNamed = (name: string) => `[name="${CSS.escape(name)}"]`;

function BillingInfoFields({ eInvoicingMode, isNew }: { eInvoicingMode: boolean; isNew: boolean }) {
  const { values } = Fields.useFormContext();
  const { countryCode, stateProvince, postalCode, vatNumber } = values;
  // Without a VAT number the hook gets undefined, and the reverse-charge note below has no tax to
  // go by.
  const { tax } = useBillingTax(vatNumber ? values : undefined);
  // A purchase beside the form shows its tax before anything is saved.
  useEffect(() => {
    // The four values are listed one by one, so typing a name doesn't update the draft. Once
    // details are saved, typing here leaves the draft alone.
    if (isNew) updateDraftBillingDetails({ countryCode, stateProvince, postalCode, vatNumber });
  }, [isNew, countryCode, stateProvince, postalCode, vatNumber]);

  return (
    <FieldsGridWrapper>
      <FormBinding.ErrorFocus queryMask={fieldNamed} block="center" />
      <FormBinding.FormError css={{ gridColumn: '1 / -1' }} />
      <Fields.Select name="countryCode" label={__('Country')} autoComplete="country">
        {getMappedCountries().map(({ alpha2, name }) => (
          <Fields.Select.Option key={alpha2} value={alpha2}>
            {name}
          </Fields.Select.Option>
        ))}
      </Fields.Select>
      {billingFields({ countryCode, eInvoicingMode, vatNumber }).map((field) => (
        <Fields.TextField key={field.name} {...billingFieldProps(field)} />
      ))}
      <Fields.TextField
        {...billingFieldProps({
          name: 'vatNumber',
          label: addressLabels(countryCode).taxNumber,
          isRequired: eInvoicingMode,
          rule: numberRule('vatNumber', countryCode),
        })}
        inputDir="ltr"
      />
      {tax?.isReverseChargeApplicable && (
        <Callout
          css={{ gridColumn: '1 / -1' }}
          description={__('We don’t charge you VAT. Your business reports it instead (reverse charge).')}
        />
      )}
    </FieldsGridWrapper>
  );
}
