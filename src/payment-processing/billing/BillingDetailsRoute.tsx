/*
 * Sorts the billing address by its mode and, for the edit mode, runs a wizard with a single step
 * that saves the details. EditBilling waits for the billing profile and decides where the user
 * goes afterwards; closing the wizard and saving successfully leave through the same function.
 * DetailsStep picks one of two forms and submits it through a shared ref, so the wizard's button
 * needn't know which form is on the screen.
 */
import { useRef, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useAddressParam, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { billingDetailsPath, getSetupWizardBasePath } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { BILLING_PATHS } from '#src/settings/paths.ts';
import { BillingDetailsEditGuard } from '#src/settings/shared/BillingDetailsEditGuard.tsx';
import { BillingDetailsProvider } from '#src/settings/shared/BillingDetailsProvider.tsx';
import { BillingInfoForm, type BillingFormHandle } from '#src/settings/shared/BillingInfoForm.tsx';
import { LegalEntityBillingForm } from '#src/settings/shared/LegalEntityBillingForm.tsx';
import { SendOnEnter } from '#src/settings/shared/SendOnEnter.tsx';
import { SettingsSubpagePermissionGate } from '#src/settings/shared/settingsPlaceholders.tsx';
import { type BillingProfile, useBillingProfile } from '#src/settings/shared/useBillingProfile.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { EDIT_BILLING } from './editBilling.ts';

const BASE = billingDetailsPath(EDIT_BILLING);

/** Edits the billing details. Without a mode it leads to their page, with any other to the card payments' set-up. */
export default function BillingDetailsRoute() {
  const { mode } = useRouteParams();
  const isOpenToAll = useFlag('PELKAN_CAN_EDIT_BILLING_DETAILS');
  if (!mode) return <Redirect to={BILLING_PATHS.DETAILS} />;
  if (mode !== EDIT_BILLING) return <Redirect to={getSetupWizardBasePath(mode)} keepQueryParams />;

  const wizard = (
    <BillingDetailsEditGuard withProvider={false}>
      <EditBilling />
    </BillingDetailsEditGuard>
  );
  // The flag lifts only the check of edit_billing_info. BillingDetailsEditGuard is part of the
  // wizard element and applies either way.
  if (isOpenToAll) return wizard;
  return (
    <SettingsSubpagePermissionGate permissions={['edit_billing_info']}>
      {wizard}
    </SettingsSubpagePermissionGate>
  );
}

function EditBilling() {
  const profile = useBillingProfile();
  const redirectTo = useAddressParam('redirectTo');
  const { editBillingInfo } = usePermissions();
  // With the flag on, a user without the permission can get past the gate above. Their way out
  // leads to the root and not to the billing details page.
  const page = editBillingInfo ? BILLING_PATHS.DETAILS : '/';
  // The target comes from the address, so it goes through getSafeRedirectPath, together with the
  // page chosen above, before it is used for navigation.
  const leave = () => navigateBack(getSafeRedirectPath(redirectTo, page), { strict: true });
  return (
    <WizardModal
      title={__('Billing details')}
      basePath={BASE}
      keptQueryKeys={['redirectTo', 'legalEntityId']}
      steps={
        profile.isKnown
          ? [{ id: 'details', url: '', content: <DetailsStep profile={profile} onSaved={leave} /> }]
          : []
      }
      waiting={!profile.isKnown && { error: profile.error, retry: profile.retry }}
      onClose={leave}
    />
  );
}

function DetailsStep({ profile, onSaved }: { profile: BillingProfile; onSaved: () => void }) {
  // Filled by whichever form is rendered. While it is still null, the optional call in save gives
  // undefined, which isn't OK, so nothing is reported as saved.
  const form = useRef<BillingFormHandle>(null);
  const [isSaving, setSaving] = useState(false);
  // The query is read once, on the first render, and kept in state. The form gets the same object
  // each time, and later changes of the address don't alter the prefilled values.
  const [prefill] = useState(() => new URLSearchParams(currentHistory().location.search));
  const legalEntityId = useAddressParam('legalEntityId');
  const { isByEntity, legalEntities } = profile;
  // An absent or unknown id falls back to the first entity: with entities a and b, asking for c
  // gives a. With no entities at all this is undefined, and the form is rendered without one.
  const chosen = legalEntities.find(({ id }) => id === legalEntityId) ?? legalEntities[0];

  async function save() {
    setSaving(true);
    try {
      // Anything but OK keeps the wizard open, with no toast and no navigation. The finally block
      // also runs on this early return and when the submit throws, so the step never stays
      // pending.
      if ((await form.current?.submitForm()) !== 'OK') return;
      toastService.addSuccessToast(__('Billing details saved'));
      onSaved();
    } finally {
      setSaving(false);
    }
  }
  // Enter and the Save button both call save. The key on LegalEntityBillingForm makes React build
  // a new form when the chosen entity changes, so that what was typed for one entity isn't carried
  // over to another.
  return (
    <WizardStepFrame
      title={__('Who should we bill?')}
      subtitle={__('The change will appear on your next invoice. Earlier invoices won’t change.')}
      goToNextButtonLabel={__('Save')}
      isPending={isSaving}
      onSubmit={save}
    >
      <SendOnEnter onSend={save}>
        {isByEntity ? (
          <LegalEntityBillingForm key={chosen?.id} formRef={form} legalEntity={chosen} prefill={prefill} />
        ) : (
          <BillingDetailsProvider>
            <BillingInfoForm formRef={form} asksForReverseCharge />
          </BillingDetailsProvider>
        )}
      </SendOnEnter>
    </WizardStepFrame>
  );
}
