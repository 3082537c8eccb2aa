import { Flex } from '#src/design-system/layout/Flex.tsx';
import { BillingDetailsProvider } from '#src/settings/shared/BillingDetailsProvider.tsx';
import { BillingInfoForm, type BillingFormRef } from '#src/settings/shared/BillingInfoForm.tsx';
import { EInvoicingConnectionFailedNotice } from './EInvoicingConnectionFailedNotice.tsx';

/** The billing details as the tax office needs them. The owner of the reference submits them. */
export const EInvoicingBillingInfoStep = ({ billingInfoFormRef }: { billingInfoFormRef: BillingFormRef }) => (
  <Flex direction="vertical" gap="300">
    <EInvoicingConnectionFailedNotice />
    <BillingDetailsProvider>
      <BillingInfoForm formRef={billingInfoFormRef} eInvoicingMode />
    </BillingDetailsProvider>
  </Flex>
);
