/*
 * Gallery entries that show the client components outside their usual pages. The main one takes a
 * client id from the address, reads that record and stacks the client's line, badges, tags,
 * allergies and patch tests above buttons that edit, block or unblock the client. The others show
 * a referral row built from fixed data and the language dialog.
 */
import { useState } from 'react';
import { ChangeLanguageModal } from '#src/clients/drawer/ChangeLanguageModal.tsx';
import { ClientBadges } from '#src/clients/drawer/ClientBadges.tsx';
import { askToUnblock, BlockClientModal } from '#src/clients/drawer/clientBlocking.tsx';
import { ReferralClientRow } from '#src/clients/drawer/ReferralClientRow.tsx';
import { EditClientModal } from '#src/clients/form/clientFormModals.tsx';
import { fieldColumn, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { ClientLine, ClientLineSkeleton } from '#src/clients/shared/ClientLine.tsx';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { SignedInForGallery } from '#src/clients/shared/SignedInForGallery.tsx';
import { ClientTags } from '#src/clients/tags/ClientTags.tsx';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ClientAllergies } from './ClientAllergies.tsx';
import { ClientPatchTests } from './ClientPatchTests.tsx';

/** Another client of the sandbox: `?client=5000300`. */
function OneClient() {
  // `??` replaces only a missing parameter, so the default applies when `client` isn't in the
  // address at all.
  const customerId = new URLSearchParams(useRouterLocation().search).get('client') ?? '5000292';
  const { data: client } = useRecord(CustomerV2, customerId, readCustomerV2);
  // Everything below needs the record, since the line, the button's label and the block modal all
  // read `client`. Until there is one, only the skeleton shows.
  if (!client) return <ClientLineSkeleton />;
  // Blocking goes through a modal route, while unblocking calls a function with the client. The
  // edit route gets its client from the id in `navigateTo`, but the block route is handed the
  // record as a prop.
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
  // This dialog is opened by local state, not by a route, so `onClose` has to set the state back
  // or it would stay open.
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
 * The row's fixed data without the referral date, which the entry adds when it renders.
 */
const REFERRED = {
  id: '3',
  name: 'Nadia Rahman',
  firstName: 'Nadia',
  avatarUrl: null,
  email: 'nadia@mail.example',
};

/**
 * The keys are the entries' names. Only the first entry is wrapped in `SignedInForGallery`; it is
 * the one that reads a client's record.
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
