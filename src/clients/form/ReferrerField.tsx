/*
 * Lets the team choose or remove the client who referred this one, and shows the rewards that
 * follow from it. The field's action opens a routed dialog when nobody is chosen and clears the
 * referral otherwise. The dialog writes the choice into the form's values, from which the field
 * and the rewards are drawn again.
 */
import { use } from 'react';
import { clientName } from '#src/clients/shared/clientWords.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { ReferrerDialog } from '#src/clients/shared/ReferrerDialog.tsx';
import { __ } from '#src/clients/texts.ts';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import { type ClientFormValues, NO_REFERRAL } from './clientFormValues.ts';
import { ReferralRewards, ReferralRewardsOf } from './ReferralRewards.tsx';

const Fields = FormBinding.of<ClientFormValues>();

/** Removing a referral that was never saved leaves no change; removing a saved one is a change. */
export const resetReferralFields = ({ values, setValues }: FormState<ClientFormValues>) =>
  void setValues({ ...values, ...NO_REFERRAL });

function ChooseReferrer({ closeModal }: RoutedModalProps) {
  const { customer } = use(ClientFormContext);
  const { setFieldValue } = Fields.useFormContext();

  // Only the id and name are kept, which is the shape of the form's value. The reward choices
  // aren't touched here: a referrer has to be removed before another can be chosen, and removal
  // has already reset them.
  function choose(referrer: CustomerDetails) {
    void setFieldValue('referredByCustomer', { id: referrer.id, name: referrer.name });
    closeModal();
  }
  return <ReferrerDialog customerId={customer?.id} onChoose={choose} onClose={() => closeModal()} />;
}

const ReferralModal = createModalRoute(ChooseReferrer, 'referred-by');

/**
 * The modal's route is rendered here, within the form, because ChooseReferrer reads both the
 * form's context and the shared client form context.
 */
export function ReferrerField() {
  const form = Fields.useFormContext();
  const { customer } = use(ClientFormContext);
  const referrer = form.values.referredByCustomer;
  // Rewards depend on whether the referral is new. A new client's referrer shows them at once. For
  // an existing client the chosen id is compared with the stored one: if r1 is stored, choosing r2
  // shows them subject to the purchase check, while r1 shows none.
  return (
    <>
      <TextFieldPreview
        label={__('Referred by')}
        placeholder={__('No one')}
        value={referrer && clientName(referrer)}
        suffixText={referrer ? __('Remove') : __('Choose')}
        onAction={() => (referrer ? resetReferralFields(form) : ReferralModal.navigateTo())}
      />
      {referrer && !customer && <ReferralRewards referrerName={clientName(referrer)} />}
      {referrer && customer && referrer.id !== customer.referredByCustomer && (
        <ReferralRewardsOf customerId={customer.id} referrerName={clientName(referrer)} />
      )}
      <ReferralModal.Route />
    </>
  );
}
