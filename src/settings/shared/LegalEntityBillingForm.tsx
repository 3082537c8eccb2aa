/*
 * Edits the billing details of a legal entity, whose fields depend on the country and the type of
 * business. The outer component loads the fields for the first type, and the inner one then opens
 * the form with initial values built from them. When the type changes, the form reports it to
 * state, new fields load, and answers already known are carried into them. Saving creates an
 * entity or updates the existing one, and the reference's owner starts it, as in
 * `BillingInfoForm`.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/settings/texts.ts';
import type { LegalEntityType } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { type FormHelpers, valueAt } from '#src/shared-ui/forms/formState.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import {
  BILLING_SECTION,
  buildLegalEntityInitialValues,
  getBroughtAnswers,
  getKnownAnswers,
  toBilledEntityInput,
} from './billedEntity.ts';
import { BillingFormReference, type BillingFormRef } from './BillingInfoForm.tsx';
import { createLegalEntity, type LegalEntity, readLegalEntity, updateLegalEntity } from './legalEntities.ts';
import {
  type LegalEntityFieldConfiguration,
  useLegalEntityFieldConfigurations,
} from './legalEntityFieldConfigurations.ts';
import { LegalEntityFormSectionContainer } from './LegalEntityFormSection.tsx';
import { BUSINESS_TYPE_LABELS } from './legalEntityOptionLabels.ts';
import { usePaymentsCountry } from './paymentsCountry.ts';

type BillingAnswers = Record<string, unknown> & { businessType: LegalEntityType };

const Fields = FormBinding.of<BillingAnswers>();

interface LegalEntityBillingFormProps {
  formRef: BillingFormRef;
  /** Undefined for a business without a legal entity. */
  legalEntity: LegalEntity | undefined;
  /** What a link brings, by the fields' keys. */
  prefill?: URLSearchParams;
  onSuccess?: () => unknown;
}

/** An older entity that is a person without a business behind it counts as a sole trader. */
const typeOf = (entity: LegalEntity | undefined): LegalEntityType => {
  // A stored business type wins unless it is "INDIVIDUAL", which the form doesn't use; then `type`
  // decides. An entity with "INDIVIDUAL" in both becomes "SOLE_PROPRIETORSHIP", and no entity at
  // all becomes "ORGANIZATION".
  if (entity?.businessType && entity.businessType !== 'INDIVIDUAL') return entity.businessType;
  return entity?.type === 'INDIVIDUAL' ? 'SOLE_PROPRIETORSHIP' : 'ORGANIZATION';
};

function FieldsWaiting({ error, retry }: { error?: unknown; retry: () => unknown }) {
  if (error) return <LoadFailure error={error} onRetry={retry} />;
  return (
    <Flex direction="vertical" gap="300">
      <Skeleton height={72} />
      <Skeleton height={72} />
    </Flex>
  );
}

/** A legal entity's details for the platform's invoices. As in `BillingInfoForm`, the reference submits them. */
export function LegalEntityBillingForm(props: LegalEntityBillingFormProps) {
  const { providerCountryCode: countryCode = '' } = usePaymentsCountry();
  // Fixed at the first render. If it followed the entity, a save that changes the type could load
  // other fields here and replace the open form with the placeholder.
  const [firstType] = useState(() => typeOf(props.legalEntity));
  const { fieldConfigurations, error, retry } = useLegalEntityFieldConfigurations({
    countryCode,
    legalEntityType: firstType,
  });
  // The form mounts only once there are fields, because it builds its initial values a single
  // time.
  if (!fieldConfigurations) return <FieldsWaiting error={error} retry={retry} />;
  return (
    <OpenForm
      {...props}
      countryCode={countryCode}
      firstType={firstType}
      fieldConfigurations={fieldConfigurations}
    />
  );
}

/** The fields depend on the type, even if the person didn't choose it here. */
function ChosenType({ onChange }: { onChange: (type: LegalEntityType) => void }) {
  const { businessType } = Fields.useFormContext().values;
  // The type lives in the form, but the hook that loads fields sits above it, so an effect passes
  // it up. It also runs on mount and after a reload of stored values. `onChange` must keep its
  // identity, as a state setter does, or the effect would run at each render.
  useEffect(() => onChange(businessType), [businessType, onChange]);
  return null;
}

/** Another type of business keeps the address and the link's answers. Existing answers stay. */
function BroughtAnswers({
  prefill,
  fieldConfigurations,
}: Pick<OpenFormProps, 'prefill' | 'fieldConfigurations'>) {
  const { values, setFieldValue } = Fields.useFormContext();
  // An effect event sees the latest values and link without depending on them. If the effect ran
  // on each change of values, a field the person had just cleared would be filled again.
  const fill = useEffectEvent(() => {
    for (const { key, value } of getBroughtAnswers(getKnownAnswers(values, prefill), fieldConfigurations))
      if (!valueAt(values, key)) void setFieldValue(key, value);
  });
  useEffect(() => fill(), [fieldConfigurations]);
  return null;
}

interface OpenFormProps extends LegalEntityBillingFormProps {
  countryCode: string;
  firstType: LegalEntityType;
  fieldConfigurations: readonly LegalEntityFieldConfiguration[];
}

function OpenForm({
  formRef,
  legalEntity: opened,
  prefill,
  onSuccess,
  countryCode,
  firstType,
  fieldConfigurations: firstFields,
}: OpenFormProps) {
  // A second save updates the entity that the first one created.
  const legalEntity = useRef(opened);
  // Follows the form's own value one effect later. The loaded fields belong to this one.
  const [businessType, setBusinessType] = useState(firstType);
  const { fieldConfigurations, error, retry } = useLegalEntityFieldConfigurations({
    countryCode,
    legalEntityType: businessType,
  });
  // An undefined `configurations` falls back to the first type's fields, which also covers a
  // reload while other fields are still loading.
  const toAnswers = (entity: LegalEntity | undefined, configurations = firstFields): BillingAnswers => ({
    ...buildLegalEntityInitialValues({
      fieldConfigurations: configurations,
      countryCode,
      legalEntity: entity,
      prefill,
    }),
    businessType: typeOf(entity),
  });
  // Kept from the first render, so new props don't swap the starting values under someone who is
  // typing.
  const [initialValues] = useState(() => toAnswers(opened));
  // The entity must exist here: the form gets this function only if one was passed in. The
  // reference is updated as well, so the next save builds its input on the entity just read.
  async function read() {
    legalEntity.current = await readLegalEntity(opened!.id);
    return toAnswers(legalEntity.current, fieldConfigurations);
  }
  const withKey = useIdempotencyKey<object>(() => false);

  async function save(
    values: BillingAnswers,
    { setErrors, setFieldError, resetForm }: FormHelpers<BillingAnswers>,
  ) {
    // Reached when the fields failed to load. The form then stops waiting so that a submit can
    // end, and without fields there is no input to build.
    if (!fieldConfigurations) return undefined;
    // Stored values can bring another type before its fields have loaded. Going on would match the
    // answers of one type with the fields of another.
    if (values.businessType !== businessType) {
      setErrors({
        _error: __('Someone else has changed the type of business. Check the details, then save again.'),
      });
      return undefined;
    }
    const input = toBilledEntityInput({
      businessType,
      values,
      fieldConfigurations,
      countryCode,
      legalEntity: legalEntity.current,
    });
    try {
      // Creating goes through a key, so that a repeated request can be recognised as the same one.
      // An update names its entity and needs none.
      const saved = legalEntity.current
        ? await updateLegalEntity({ ...input, legalEntityId: legalEntity.current.id })
        : await withKey(input, (idempotencyKey) => createLegalEntity({ ...input, idempotencyKey }));
      // The server can answer without failing and still refuse single fields. Those messages go to
      // the fields by key, and the form isn't reset, so the typed text stays.
      for (const { key, message } of saved.errors) setFieldError(key, message);
      if (saved.errors.length) return undefined;
      // Set before the reset and `onSuccess`, so a submit that follows updates this entity instead
      // of creating a second.
      legalEntity.current = saved.legalEntity;
    } catch (failure) {
      const globalMessage = __('Your billing details couldn’t be saved. Try again.');
      setErrors(mapApiErrorsToFormErrors(failure, { globalMessage }));
      return undefined;
    }
    resetForm({ values });
    await onSuccess?.();
    return 'OK';
  }

  return (
    <FormBinding
      initialValues={initialValues}
      stored={opened && { read, tables: ['legalEntities'] }}
      onSubmit={save}
    >
      <ChosenType onChange={setBusinessType} />
      <BillingFormReference formRef={formRef} isWaiting={!fieldConfigurations && !error} />
      <UnsavedFormPrompt />
      <Flex direction="vertical" gap="300">
        <FormBinding.FormError />
        <Fields.Select name="businessType" label={__('Type of business')}>
          {Object.entries(BUSINESS_TYPE_LABELS).map(([type, getLabel]) => (
            <Fields.Select.Option key={type} value={type}>
              {getLabel()}
            </Fields.Select.Option>
          ))}
        </Fields.Select>
        {fieldConfigurations ? (
          <>
            <BroughtAnswers prefill={prefill} fieldConfigurations={fieldConfigurations} />
            <LegalEntityFormSectionContainer
              section={BILLING_SECTION}
              qaType="billing-details"
              fieldConfigurations={fieldConfigurations}
              countryCode={countryCode}
            />
          </>
        ) : (
          <FieldsWaiting error={error} retry={retry} />
        )}
      </Flex>
    </FormBinding>
  );
}
