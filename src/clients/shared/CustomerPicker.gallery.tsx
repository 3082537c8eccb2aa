/*
 * Gallery samples of the client picker and the client avatar. The picker runs inside
 * `SignedInForGallery` and writes each choice above itself; the avatars are fixed examples.
 */
import { useState } from 'react';
import { Text } from '#src/design-system/text/Text.tsx';
import { ClientAvatar } from './ClientAvatar.tsx';
import { WALK_IN_CUSTOMER_ID } from './clientIds.ts';
import { CustomerPicker } from './CustomerPicker.tsx';
import { SignedInForGallery } from './SignedInForGallery.tsx';

function Picker() {
  // The starting text differs from "a walk-in", so an untouched picker can be told from one where
  // a walk-in was chosen, which arrives without a client.
  const [chosen, setChosen] = useState('nobody yet');
  return (
    <div style={{ display: 'flex', flexDirection: 'column', gap: 12, maxWidth: 360, height: 480 }}>
      <Text as="output">Chosen: {chosen}</Text>
      <CustomerPicker onSelectCustomer={(client) => setChosen(client?.name ?? 'a walk-in')} />
    </div>
  );
}

export default {
  Picker: () => (
    <SignedInForGallery>
      <Picker />
    </SignedInForGallery>
  ),
  // Varies the props from an id alone, through names and flags, to none at all.
  Avatars: () => (
    <div style={{ display: 'flex', flexWrap: 'wrap', gap: 16 }}>
      <ClientAvatar customerId="5000001" />
      <ClientAvatar customerId="2" avatarUrl={null} firstName="Ines" lastName="Duarte" hasPaymentMethod />
      <ClientAvatar customerId="3" avatarUrl={null} firstName="Nadia" lastName="Rahman" isBlocked />
      <ClientAvatar customerId={WALK_IN_CUSTOMER_ID} />
      <ClientAvatar />
    </div>
  ),
};
