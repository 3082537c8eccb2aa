/*
 * Shows a sale in a drawer: heading with date and location, buyer, the caller's children, then
 * note and footer. The caller supplies the content, while the view takes the date function and
 * time format from the store. With a customer id it hands over to a small component that loads the
 * record; without one it shows a walk-in line. Closing goes through the drawer context, so no
 * close callback is passed in.
 */
import { type ReactNode, use } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/checkout/texts.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { ClientLine, ClientLineSkeleton, PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { formatDateTime } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { SneakerMoveIcon } from '#src/design-icons/SneakerMoveIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';

interface PlainSaleProps {
  title: string;
  status: ReactNode;
  madeAt: string;
  locationName?: string;
  /**
   * Missing, null and empty ids are treated alike: each gives the walk-in line and loads no
   * record.
   */
  customerId?: string | null;
  note: string;
  footer?: ReactNode;
  children: ReactNode;
}

/** What a sale and a draft sale have in common. */
export function PlainSaleView({
  title,
  status,
  madeAt,
  locationName,
  customerId,
  note,
  footer,
  children,
}: PlainSaleProps) {
  const { closeDrawer } = use(DrawerContext);
  const momentOf = useSelector(providerSelectors.providerMoment);
  const timeFormat = useSelector(providerSelectors.getProvider)?.timeFormat;
  // Dropping empty entries keeps a separator from dangling: date and location are joined by the
  // dot, while a sale without a location shows the date alone.
  const facts = [formatDateTime(momentOf(madeAt), { timeFormat }), locationName].filter(Boolean);
  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={title} description={facts.join(DotCharacter)} />}
          suffix={
            <>
              {status}
              <Drawer.HeaderFlow.Close />
            </>
          }
        />
        <Drawer.Body isPadded>
          {customerId ? (
            <Buyer customerId={customerId} />
          ) : (
            <PersonLine
              avatar={<Avatar icon={SneakerMoveIcon} variant="neutral" size="m" />}
              name={__('Walk-In')}
            />
          )}
          {children}
          {note && (
            <Text color="neutralFaded" preWrap overflow="break" dir="auto">
              {note}
            </Text>
          )}
        </Drawer.Body>
        {footer && <Drawer.Footer>{footer}</Drawer.Footer>}
      </Drawer.View.Primary>
    </Drawer>
  );
}

function Buyer({ customerId }: { customerId: string }) {
  // Data is tested before the error, so a record that is present is shown even alongside an error.
  // The skeleton stands only while there is neither.
  const { data, error } = useRecord(CustomerV2, customerId, readCustomerV2);
  if (data) return <ClientLine client={data} />;
  if (!error) return <ClientLineSkeleton />;
  // A failed read costs only the client's details; the rest of the sale stays readable.
  return <PersonLine avatar={<ClientAvatar customerId={customerId} size="m" />} name={__('Client')} />;
}
