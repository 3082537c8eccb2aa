/*
 * Renders the first part of the service form: name, category and description, then prices and
 * durations, aftercare and, with the flag and the permission, the portfolio. All of it works on
 * the values of the surrounding service form. The exception is the variant dialog, which has a
 * form of its own and hands its result to the service form on submit. With one variant the price
 * fields stand directly in the page; otherwise there is a sortable list.
 */
import { memo, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { AddButton, RemoveButton } from '#src/catalog/lists/rowButtons.tsx';
import { SortableRows } from '#src/catalog/menu-order/GroupedSortableList.tsx';
import { FormSection, ValueError } from '#src/catalog/section-form/formParts.tsx';
import { CategorySelect } from '#src/catalog/services/menuModals.tsx';
import { servicePortfolio } from '#src/catalog/shared/servicePortfolio.ts';
import { calculateSegmentDurations } from '#src/catalog/shared/serviceTimeSegments.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { variantName } from './describeVariants.ts';
import {
  newVariant,
  type ServiceValues,
  useServiceForm,
  validateVariant,
  type VariantValues,
} from './serviceForm.ts';
import { VariantFields } from './VariantFields.tsx';

/**
 * Names such as `pricingLevels.0.name` refer to the whole service, unlike those of `VariantForm`,
 * which start at the variant.
 */
const Fields = FormBinding.of<ServiceValues>();
/** One of several variants has a form of its own. */
const VariantForm = FormBinding.of<VariantValues>();

/**
 * Takes no props, so `memo` spares it the renders of its parent; the hooks inside still update it.
 */
export const BasicDetails = memo(function BasicDetails() {
  const hasPortfolio = useFlag('B2B_PARTNER_PORTFOLIOS');
  const { onlineBooking } = usePermissions();
  return (
    <>
      <FormSection title={__('Basic details')}>
        <Fields.TextField
          name="name"
          label={__('Service name')}
          placeholder={__('e.g. Cut and finish')}
          maxLength={255}
        />
        <CategorySelect<ServiceValues> name="serviceGroupId" />
        <Fields.TextArea name="description" label={__('Description')} maxLength={1000} />
      </FormSection>
      <Pricing />
      <FormSection
        title={__('Aftercare')}
        description={__(
          'Clients get this after their visit if the automated message “Thank you for visiting” is switched on.',
        )}
      >
        <Fields.TextArea name="aftercare" label={__('Aftercare instructions')} maxLength={5000} />
      </FormSection>
      {hasPortfolio && onlineBooking && <Portfolio />}
    </>
  );
});

/**
 * Photos are tied to a service id, which a service doesn't have until it has been saved. Until
 * then a hint takes the place of the pictures.
 */
function Portfolio() {
  const { id, locationIds } = useServiceForm().values;
  return (
    <FormSection title={__('Portfolio')} description={__('Photos of your work, shown with this service.')}>
      {id ? (
        <servicePortfolio.Pictures serviceId={id} locationIds={locationIds} />
      ) : (
        <Text color="neutralFaded">{__('Save the service first, then tag photos with it.')}</Text>
      )}
    </FormSection>
  );
}

function Pricing() {
  const {
    values: { pricingLevels: variants },
    setFieldValue,
  } = useServiceForm();
  // Passed to the memoized `VariantList`, which would render each time if this function changed
  // with every render.
  const setVariants = useStableCallback(
    (next: readonly VariantValues[]) => void setFieldValue('pricingLevels', next),
  );
  // The variant the dialog starts from; undefined means the dialog is closed. Typing there leaves
  // this value and the service form alone, so closing discards the input.
  const [edited, setEdited] = useState<VariantValues>();

  // The only variant left may still have a name. The field stays visible until it has been cleared.
  const [hadName, setHadName] = useState(false);
  // Setting state while rendering is allowed here because `hadName` stops it from happening twice.
  // Example: of "Short" and "Long" the second is removed, so the name field appears for "Short".
  // Emptying the field doesn't hide it, since `hadName` stays true.
  if (!hadName && variants.length === 1 && variants[0]!.name) setHadName(true);

  function apply(variant: VariantValues) {
    // A variant from `newVariant` isn't in the list yet, so its place is -1 and it is appended.
    // With ids a, b, c an edited b has place 1 and is replaced there, which keeps the order. Both
    // ways build a new array and leave the form's current one untouched.
    const place = variants.findIndex(({ id }) => id === variant.id);
    setVariants(place < 0 ? [...variants, variant] : variants.with(place, variant));
    setEdited(undefined);
  }

  // `VariantFields` serves both forms, and the prefix tells it where its fields are:
  // `pricingLevels.0.` within the service, nothing within the dialog. Adding a second variant
  // switches the page from the inline fields to the list.
  return (
    <FormSection title={__('Pricing and duration')}>
      {variants.length === 1 && hadName && (
        <Fields.TextField name="pricingLevels.0.name" label={__('Variant name')} maxLength={255} />
      )}
      {variants.length === 1 ? (
        <VariantFields variant={variants[0]!} prefix="pricingLevels.0." />
      ) : (
        <>
          <VariantList variants={variants} onEdit={setEdited} onChange={setVariants} />
          <ValueError<ServiceValues> name="pricingLevels" />
        </>
      )}
      <AddButton onAction={() => setEdited(newVariant())}>{__('Add variant')}</AddButton>
      {edited && (
        <FormBinding initialValues={edited} validate={validateVariant} onSubmit={apply}>
          {({ values }) => (
            <FormDialog
              title={variants.some(({ id }) => id === edited.id) ? __('Edit variant') : __('Add variant')}
              asksBeforeClosing
              onClose={() => setEdited(undefined)}
            >
              <VariantForm.TextField
                name="name"
                label={__('Variant name')}
                placeholder={__('e.g. Long hair')}
                maxLength={255}
              />
              <VariantFields variant={values} prefix="" />
            </FormDialog>
          )}
        </FormBinding>
      )}
    </FormSection>
  );
}

interface VariantListProps {
  variants: readonly VariantValues[];
  onEdit: (variant: VariantValues) => void;
  onChange: (variants: readonly VariantValues[]) => void;
}

/**
 * Not shown for a single variant, so its remove buttons can't take away the last one: removing one
 * of two brings back the inline fields.
 */
const VariantList = memo(function VariantList({ variants, onEdit, onChange }: VariantListProps) {
  const { formatPrice } = usePriceFormatter();
  // The position is found by identity, so the variant has to be an element of `variants`, not a
  // copy.
  const nameOf = (variant: VariantValues) => variantName(variant, variants.indexOf(variant));
  // The number of overrides is renamed to `count` because `length` is the duration's text below.
  // Two overrides give the duration, a dot and "2 overrides"; none gives the duration alone.
  function describe({ timeSegments, overrides: { length: count } }: VariantValues) {
    const length = formatDuration({ seconds: calculateSegmentDurations(timeSegments).totalTime });
    return count
      ? `${length}${DotCharacter}${n__('%{count} override', '%{count} overrides', count)}`
      : length;
  }
  return (
    <SortableRows rows={variants} idOf={({ id }) => id} nameOf={nameOf} onReorder={onChange}>
      {(variant, handle) => (
        <RecordRow
          title={nameOf(variant)}
          description={describe(variant)}
          prefix={handle}
          onOpen={() => onEdit(variant)}
        >
          <Text as="span" font="body-s-semibold">
            {formatPrice({ price: variant.price, priceType: toPriceType(variant.priceType) })}
          </Text>
          <RemoveButton
            name={nameOf(variant)}
            onAction={() => onChange(variants.filter((other) => other !== variant))}
          />
        </RecordRow>
      )}
    </SortableRows>
  );
});
