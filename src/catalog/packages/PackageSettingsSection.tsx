/*
 * Shows the package's tax rate, terms, commission and online sale settings, all bound to the
 * surrounding form. The tax rates come from a shared store with its own loading and error state,
 * separate from the form. Commission depends on a permission, and the online sales section on the
 * editor's mode.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { taxRatesFetchStore } from '#src/catalog/section-form/taxRates.ts';
import { TaxRateSelect, useTaxRates } from '#src/catalog/section-form/TaxRateSelect.tsx';
import { usePackageModalMode } from '#src/catalog/shared/packageModalModes.ts';
import { __ } from '#src/catalog/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { PACKAGE_FORM_FIELDS as FIELD, type PackageFormValues } from './packageForm.ts';

const Fields = FormBinding.of<PackageFormValues>();

const { Section } = FormStructure;

export function PackageSettingsSection() {
  // `TaxRateSelect` isn't one of the bound `Fields`, so it needs its value and change handler
  // passed in by hand.
  const { values, handleChange } = Fields.useFormContext();
  const { isInCustomPackageMode } = usePackageModalMode();
  const { error, isLoading } = useTaxRates();
  // Fetches the tax rates again through the store and doesn't reset the form, so what the user has
  // typed is kept.
  const retry = (
    <Button variant="secondary" onAction={taxRatesFetchStore.fetchTaxes}>
      {__('Try again')}
    </Button>
  );

  // A failure to load tax rates adds a callout below the select and leaves the other fields
  // usable. Hiding the commission switch or the online section only removes the controls: nothing
  // here clears their form values, so they keep what the form was started with.
  return (
    <>
      <Section>
        <Section.Header size="s" title={__('Settings')} />
        <Section.Body>
          <TaxRateSelect
            name={FIELD.TAX_RATE}
            label={__('Tax rate')}
            isLoading={isLoading}
            value={values.taxRate}
            onChange={handleChange}
          />
          {error && (
            <Callout variant="error" description={__('We couldn’t load your tax rates.')} suffix={retry} />
          )}
          <Fields.TextArea
            name={FIELD.TERMS_AND_CONDITIONS}
            label={__('Terms and conditions')}
            maxLength={3000}
          />
          <PermissionGate keys="view_compensation_settings">
            <Fields.SwitchField
              name={FIELD.COMMISSION_ENABLED}
              label={__('Team member commission')}
              description={__('The person who sells this package earns commission on it.')}
            />
          </PermissionGate>
        </Section.Body>
      </Section>
      {!isInCustomPackageMode && (
        <Section>
          <Section.Header size="s" title={__('Online sales')} />
          <Section.Body>
            <Fields.SwitchField name={FIELD.ALLOW_ONLINE_PURCHASE} label={__('Clients can buy it online')} />
            <Fields.SwitchField name={FIELD.ALLOW_GIFT_PURCHASE} label={__('Clients can buy it as a gift')} />
          </Section.Body>
        </Section>
      )}
    </>
  );
}
