/*
 * Shows who an order is for as a card. OrderCustomer chooses between a walk-in card and Client,
 * which loads the record and goes from a skeleton to a filled card, or to a generic one if loading
 * fails. OrderCustomerCard draws all the finished cards from plain values, so it works without a
 * loaded record.
 */
import { useEffect } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { isWalkInCustomerId, WALK_IN_CUSTOMER_ID } from '#src/clients/shared/clientIds.ts';
import { useOpenClient } from '#src/clients/shared/ClientLink.tsx';
import { clientName, shownContact } from '#src/clients/shared/clientWords.ts';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { SneakerMoveIcon } from '#src/design-icons/SneakerMoveIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';

/**
 * `as const` keeps the values as literal types, which lets them be spread into Text as props.
 */
const DETAIL = { font: 'body-xs-regular', color: 'neutralFaded', overflow: 'ellipsis' } as const;

const line = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '200',
  padding: '[12px 16px]',
});
const words = css({ display: 'grid', gap: '25', minWidth: '0', textAlign: 'start' });

/**
 * Loading is worked out as having neither a customer nor an error, so after it ends without a
 * customer there has been an error.
 */
export function useLoadOrderCustomer(customerId: string) {
  const { data: customer, error } = useRecord(CustomerV2, customerId, readCustomerV2);
  // An error doesn't count as a failure while there is still a customer to show.
  const hasFailed = !customer && Boolean(error);
  // Depends on the boolean and not on the error itself, so a new error object for the same failure
  // doesn't bring up a second toast.
  useEffect(() => {
    if (hasFailed) toastService.addErrorToast(__('Could not load customer'));
  }, [hasFailed]);
  return { customer, isLoading: !customer && !error };
}

interface CustomerCardProps {
  id: string;
  name: string;
  contactNumber?: string | null;
  email?: string | null;
  /** For the avatar. */
  initials?: { firstName?: string; lastName?: string };
  qaType?: string;
  /**
   * Gives the avatar a null ID while the card keeps the real one, for when the client's record
   * couldn't be loaded.
   */
  skipAvatarCustomerId?: boolean;
}

export function OrderCustomerCard({
  id,
  name,
  contactNumber,
  email,
  initials,
  qaType = 'customer-card',
  skipAvatarCustomerId,
}: CustomerCardProps) {
  const isWalkIn = isWalkInCustomerId(id);
  const openClient = useOpenClient();
  // The card can be pressed only if the customer isn't a walk-in and `useOpenClient` returned a
  // function. A walk-in also gets an icon in place of the client's avatar.
  return (
    <Card qaType={qaType} onAction={!isWalkIn && openClient ? () => openClient(id) : undefined}>
      <div className={line}>
        <div className={words}>
          <Text font="body-s-semibold" overflow="ellipsis">
            {name}
          </Text>
          {contactNumber && (
            <Text {...DETAIL}>
              <TextPhoneNumber>{contactNumber}</TextPhoneNumber>
            </Text>
          )}
          {email && <Text {...DETAIL}>{email}</Text>}
        </div>
        {isWalkIn ? (
          <Avatar icon={SneakerMoveIcon} variant="neutral" size="m" />
        ) : (
          <ClientAvatar customerId={skipAvatarCustomerId ? null : id} size="2xl" {...initials} />
        )}
      </div>
    </Card>
  );
}

/**
 * Uses the same layout classes as the real card, so that little moves when the customer arrives.
 */
const OrderCustomerCardSkeleton = () => (
  <Card qaType="customer-card-skeleton">
    <div className={line}>
      <div className={words}>
        <Skeleton width={120} height={20} />
        <Skeleton width={150} height={16} />
        <Skeleton width={150} height={16} />
      </div>
      <Skeleton width={62} height={62} shape="rounded" />
    </div>
  </Card>
);

function Client({ id }: { id: string }) {
  const { customer, isLoading } = useLoadOrderCustomer(id);
  if (isLoading) return <OrderCustomerCardSkeleton />;
  // Loading has failed here. The ID is still passed on, so the card can open the client even
  // without a name.
  if (!customer) return <OrderCustomerCard id={id} name={__('Client')} skipAvatarCustomerId />;
  const { firstName, lastName } = customer;
  return (
    <OrderCustomerCard
      id={id}
      name={clientName(customer)}
      initials={{ firstName, lastName }}
      {...shownContact(customer)}
    />
  );
}

/**
 * An order without a customer ID is a walk-in, and nothing is loaded for it.
 */
export const OrderCustomer = ({ customerId }: { customerId: string | null }) =>
  customerId ? (
    <Client id={customerId} />
  ) : (
    <OrderCustomerCard id={WALK_IN_CUSTOMER_ID} name={__('Walk-In')} />
  );
