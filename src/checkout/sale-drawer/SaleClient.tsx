/*
 * Shows the buyer of a sale: a line that links to the client if there is a customer id, or a
 * walk-in line if not.
 */
import { __ } from '#src/checkout/texts.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { ClientLine, ClientLineSkeleton, PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { ClientLink } from '#src/clients/shared/ClientLink.tsx';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { SneakerMoveIcon } from '#src/design-icons/SneakerMoveIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';

export const SaleClient = ({ customerId }: { customerId?: string | null }) =>
  customerId ? (
    <Buyer customerId={customerId} />
  ) : (
    <PersonLine avatar={<Avatar icon={SneakerMoveIcon} variant="neutral" size="m" />} name={__('Walk-In')} />
  );

/**
 * A component of its own, so that the record is read only when there is an id. `SaleClient`
 * couldn't call the hook conditionally.
 */
function Buyer({ customerId }: { customerId: string }) {
  const { data, error } = useRecord(CustomerV2, customerId, readCustomerV2);
  // Data goes before the error, so a client that is already there stays visible even when an error
  // is set too.
  if (data)
    return (
      <ClientLink customerId={customerId}>
        <ClientLine client={data} />
      </ClientLink>
    );
  // Neither data nor error means the read is still under way. Only a failed read gets the generic
  // name below.
  if (!error) return <ClientLineSkeleton />;
  return <PersonLine avatar={<ClientAvatar customerId={customerId} size="m" />} name={__('Client')} />;
}
