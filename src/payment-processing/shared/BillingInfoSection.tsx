/*
 * Shows the billing details that go on invoices, or a form to enter them if there is no summary
 * yet. The profile decides between the two, and also which form is used: one for businesses billed
 * through a legal entity, or the general one. Both forms take the parent's ref, so they can be
 * submitted from outside.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { BillingDetailsEditGuard } from '#src/settings/shared/BillingDetailsEditGuard.tsx';
import { BillingInfoForm, type BillingFormRef } from '#src/settings/shared/BillingInfoForm.tsx';
import { EInvoicingBillingDetailsWarning } from '#src/settings/shared/EInvoicingBillingDetailsWarning.tsx';
import { LegalEntityBillingForm } from '#src/settings/shared/LegalEntityBillingForm.tsx';
import type { BillingProfile } from '#src/settings/shared/useBillingProfile.ts';
import { InfoCard } from '#src/shared-ui/banners/cardFrames.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';

interface BillingInfoSectionProps {
  billingInfoFormRef: BillingFormRef;
  profile: BillingProfile;
}

/** Shown beside a payment: the name for the invoice, or the form that asks for it. */
export function BillingInfoSection({ billingInfoFormRef: formRef, profile }: BillingInfoSectionProps) {
  // Only the legal entity form gets reload, as its success handler, so that the profile is read
  // again after saving. The edit guard is asked for its provider only in the other case, around
  // the general form.
  const { isByEntity, summary, reload } = profile;
  return (
    <Flex direction="vertical" gap="200" qaType="billing-info-section">
      <EInvoicingBillingDetailsWarning />
      <CardHead
        title={__('Billing details')}
        description={__('This information will appear on invoices issued to you from Quorvel.')}
      />
      {summary ? (
        <InfoCard {...summary} />
      ) : (
        <BillingDetailsEditGuard withProvider={!isByEntity}>
          {isByEntity ? (
            <LegalEntityBillingForm formRef={formRef} legalEntity={undefined} onSuccess={reload} />
          ) : (
            <BillingInfoForm formRef={formRef} />
          )}
        </BillingDetailsEditGuard>
      )}
    </Flex>
  );
}
