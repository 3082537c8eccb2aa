/*
 * Shows a card about yearly tax forms and lets the user change how they are delivered. The
 * consents are read once show1099k is true, handed to the modal, and read again after each
 * successful change so that the modal shows the saved state.
 */
import { useState } from 'react';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { overview_taxConsents } from '#src/payment-processing/card-processing/overview.graphql.ts';
import {
  useShow1099k,
  useUpdateTaxDeliveryConsent,
} from '#src/payment-processing/card-processing/taxDelivery.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { DeliveryMethodModal } from './DeliveryMethodModal.tsx';

/**
 * Kept outside the component so that each render passes the same object to the query.
 */
const NO_VARIABLES = {};

/** How the tax forms about card payments are delivered, in countries that have them. Only the owner is asked. */
export function TaxFormsCard({ legalEntities }: { legalEntities: readonly LegalEntity[] }) {
  const { show1099k } = useShow1099k();
  const { data, reload } = useNewestQuery(overview_taxConsents, show1099k ? NO_VARIABLES : undefined);
  const { updateConsent } = useUpdateTaxDeliveryConsent();
  const [isOpen, setOpen] = useState(false);
  // The card stays away until the consents have arrived, so the modal below never opens without
  // them.
  if (!show1099k || !data || !legalEntities.length) return null;
  return (
    <SettingsCard
      title={__('Tax forms')}
      description={__('Each January, you’ll get a Form 1099-K for your card payments.')}
      titleSuffix={<Link text={__('Change delivery method')} onAction={() => setOpen(true)} />}
    >
      {isOpen && (
        <DeliveryMethodModal
          legalEntities={legalEntities}
          consents={data.taxElectronicDeliveryConsents}
          onSaveDeliveryMethod={async ({ legalEntityId, deliveryMethod }) => {
            // updateConsent returns its error instead of throwing it. Throwing it here makes the
            // modal's save promise reject, and skips the reload.
            const { error } = await updateConsent(legalEntityId, deliveryMethod === 'digital');
            if (error) throw error;
            await reload();
          }}
          onClose={() => setOpen(false)}
        />
      )}
    </SettingsCard>
  );
}
