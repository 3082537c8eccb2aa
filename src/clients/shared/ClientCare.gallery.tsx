/*
 * Shows client components in a gallery, outside the pages that normally hold them. The main
 * exhibit loads one client and places the line, badges, tags, allergies and patch tests below each
 * other, with buttons for editing and blocking. The others show a referral from fixed data and the
 * language modal.
 */
import { useState } from 'react';
import { useRecord } from '#src/core/store/useRecord.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChangeLanguageModal } from './ChangeLanguageModal.tsx';
import { ClientAllergies } from './ClientAllergies.tsx';
import { ClientBadges } from './ClientBadges.tsx';
import { askToUnblock, BlockClientModal } from './clientBlocking.tsx';
import { EditClientModal } from './clientFormModals.tsx';
import { fieldColumn, wrappingRow } from './clientLayout.ts';
import { ClientLine, ClientLineSkeleton } from './ClientLine.tsx';
import { ClientPatchTests } from './ClientPatchTests.tsx';
import { ClientTags } from './ClientTags.tsx';
import { readCustomerV2 } from './customersApi.ts';
import { CustomerV2 } from './CustomerV2.ts';
import { ReferralClientRow } from './ReferralClientRow.tsx';
import { SignedInForGallery } from './SignedInForGallery.tsx';

/** Another client of the sandbox: `?client=5000300`. */
function OneClient() {
  const customerId = new URLSearchParams(useRouterLocation().search).get('client') ?? '5000292';
  const { data: client } = useRecord(CustomerV2, customerId, readCustomerV2);
  // Everything below relies on a loaded record: ClientLine and the block modal take the client
  // itself, while the other parts get only the id.
  if (!client) return <ClientLineSkeleton />;
  // The edit modal is told its client through the route, whereas the block modal receives the
  // record as a property. Unblocking has no modal route here and goes through askToUnblock.
  return (
    <div className={fieldColumn} style={{ maxWidth: 420 }}>
      <ClientLine client={client} />
      <ClientBadges customerId={customerId} />
      <ClientTags customerId={customerId} />
      <ClientAllergies customerId={customerId} />
      <ClientPatchTests customerId={customerId} />
      <div className={wrappingRow}>
        <Button variant="secondary" onAction={() => EditClientModal.navigateTo([customerId])}>
          Edit client
        </Button>
        <Button
          variant="secondary"
          onAction={() => (client.blocked ? askToUnblock(client) : BlockClientModal.navigateTo())}
        >
          {client.blocked ? 'Unblock client' : 'Block client'}
        </Button>
      </div>
      <EditClientModal.Route />
      <BlockClientModal.Route client={client} />
    </div>
  );
}

function Language() {
  // This modal is opened by local state and not by a route, so the exhibit has to hold the flag
  // itself.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        Change language
      </Button>
      <ChangeLanguageModal isOpen={isOpen} onClose={() => setOpen(false)}>
        English, Deutsch, Čeština
      </ChangeLanguageModal>
    </>
  );
}

/**
 * Invented person; the exhibit adds the referral date.
 */
const REFERRED = {
  id: '3',
  name: 'Nadia Rahman',
  firstName: 'Nadia',
  avatarUrl: null,
  email: 'nadia@mail.example',
};

/**
 * The keys serve as the exhibits' names. Only the first is wrapped in SignedInForGallery, as it
 * reads and changes a real record of the sandbox.
 */
export default {
  'One client': () => (
    <SignedInForGallery>
      <OneClient />
    </SignedInForGallery>
  ),
  'A referral': () => <ReferralClientRow compact item={{ ...REFERRED, dateReferred: '3 Mar 2026' }} />,
  Language,
};
