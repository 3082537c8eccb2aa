/*
 * Shows a client as a list row with an avatar, a name and a line for each detail that is known. A
 * row can be pressed only if the caller passes onSelect, which then receives the same item that
 * was passed in. A skeleton of two lines serves as the placeholder for such rows.
 */
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { ClientLineSkeleton } from '#src/clients/shared/ClientLine.tsx';
import { clientName } from '#src/clients/shared/clientWords.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';

/**
 * Just the id and name are required, because a referrer may be known by nothing else. The date is
 * shown as it is, so the caller has to format it beforehand.
 */
type Item = Pick<CustomerDetails, 'id' | 'name'> & Partial<CustomerDetails> & { dateReferred?: string };

interface ReferralClientRowProps {
  item: Item;
  onSelect?: (item: Item) => unknown;
  compact?: boolean;
}

/** A client who referred this one, or was referred by them. */
export function ReferralClientRow({ item, onSelect, compact }: ReferralClientRowProps) {
  const { id, avatarUrl, firstName, lastName, contactNumber, email, dateReferred } = item;
  // The order here is the order on screen. Missing and empty details are filtered out before
  // rendering, so a client with an email alone gets one line and no gaps. The phone number is an
  // element with a key because it sits in an array.
  const details = [
    contactNumber && <TextPhoneNumber key="number">{contactNumber}</TextPhoneNumber>,
    email,
    dateReferred,
  ];
  // Without onSelect the action is undefined rather than a function that does nothing, so that
  // ListItem can tell the two apart.
  return (
    <ListItem qaType="client-row" onAction={onSelect && (() => onSelect(item))}>
      <ListItem.Prefix
        leftSection={
          <ClientAvatar
            customerId={id}
            size={compact ? 'l' : '2xl'}
            avatarUrl={avatarUrl}
            firstName={firstName}
            lastName={lastName}
          />
        }
      />
      <ListItem.Content>
        <Text qaType="client-row-name" font="body-s-semibold" overflow="ellipsis">
          {clientName(item)}
        </Text>
        {details.filter(Boolean).map((detail, index) => (
          <Text key={index} font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
            {detail}
          </Text>
        ))}
      </ListItem.Content>
    </ListItem>
  );
}

export const ReferralClientRowsSkeleton = () => (
  <div className={fieldColumn}>
    <ClientLineSkeleton />
    <ClientLineSkeleton />
  </div>
);
