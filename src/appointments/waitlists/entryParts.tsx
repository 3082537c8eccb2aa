// Parts that the list, an entry and the wizard share.
import type { ReactNode } from 'react';
import { formatDay, useClock } from '#src/appointments/booking-flow/useClock.ts';
import { edgeColour } from '#src/appointments/booking-items/itemColours.ts';
import {
  addOnTitle,
  describeAddOn,
  describeWithWhom,
  ServiceCard,
  ServiceLine,
} from '#src/appointments/booking-items/ServiceLine.tsx';
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import { __ } from '#src/appointments/texts.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import {
  byDay,
  getPreferredTimeLabel,
  mergePreferredTimeRanges,
  type PreferredTime,
} from './preferredTimes.ts';
import { useRequestedItemPrice } from './requestedItemPrice.ts';
import type { RequestedItem, RequestedService } from './requestedItems.ts';
import { getWaitlistEntryStatusBadge, type WaitlistEntry } from './WaitlistEntry.ts';

/**
 * The zero minimum lets the first column shrink below the width of its content. Long text can then
 * be cut off with an ellipsis and doesn't push the second column out.
 */
export const spread = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '150',
});
/**
 * Repeated under `tablet`, so both widths get the same space below the title.
 */
export const BODY_UNDER_TITLE = { paddingBlockStart: '100', tablet: { paddingBlockStart: '100' } } as const;
const days = css({ display: 'grid', gap: '100' });
const day = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });

/**
 * Limited to the fields that the client line needs, so a client just picked in the wizard fits as
 * well as one that comes with an entry.
 */
export type WaitingClient = Pick<
  NonNullable<WaitlistEntry['customer']>,
  'id' | 'firstName' | 'lastName' | 'fullName' | 'email' | 'contactNumber' | 'blocked'
>;

/**
 * A given `name` replaces the client's own name. The detail line prefers the phone number and
 * falls back to the email address, so a client with both shows the number.
 */
export function WaitingClientLine({ client, name }: { client: WaitingClient; name?: ReactNode }) {
  const { id, firstName, lastName, email, contactNumber, blocked } = client;
  return (
    <PersonLine
      avatar={
        <ClientAvatar
          customerId={id}
          size="m"
          isBlocked={blocked}
          firstName={firstName}
          lastName={lastName}
        />
      }
      name={name ?? nameOfClient(client)}
      detail={contactNumber ? <TextPhoneNumber>{contactNumber}</TextPhoneNumber> : email}
    />
  );
}

export function EntryStatus({ entry: { notifiedAt, status, deletedAt } }: { entry: WaitlistEntry }) {
  // All that the badge holds besides its label is passed on to `Tag`, so a new field there has to
  // be a valid prop of `Tag`.
  const { label, ...look } = getWaitlistEntryStatusBadge(Boolean(notifiedAt), status, Boolean(deletedAt));
  return (
    <Tag {...look} qaType="waitlist-status">
      {label}
    </Tag>
  );
}

/**
 * Days come out in order, each with its merged ranges. Merging also makes `range.start` a unique
 * key within a day: 09:00-11:00 and 09:00-12:00 share a start but become one range.
 */
export function PreferredTimesList({ times }: { times: readonly PreferredTime[] }) {
  const { is24Hours } = useClock();
  return (
    <dl className={days} data-qa="preferred-times">
      {byDay(times).map(([date, ranges]) => (
        <div key={date} className={day}>
          <Text as="dt">{formatDay(date, 'short')}</Text>
          <dd>
            {mergePreferredTimeRanges(ranges, is24Hours).map((range) => (
              <Text key={range.start} align="end" color="neutralFaded">
                {getPreferredTimeLabel(range)}
              </Text>
            ))}
          </dd>
        </div>
      ))}
    </dl>
  );
}

interface RequestedItemCardProps {
  item: RequestedItem;
  /** For an item being edited: its price follows the chosen team member. */
  locationId?: string | null;
  /**
   * Adds content below a service line. When it returns something, that line no longer says "with
   * any team member", since the controls take over that part.
   */
  renderControls?: (service: RequestedService, index: number) => ReactNode;
}

/**
 * All services of an item share its colour, which marks them as belonging together. The index
 * serves as key because a bundle may hold the same service twice.
 */
export function RequestedItemCard({ item, locationId, renderControls }: RequestedItemCardProps) {
  return (
    <ServiceCard bundleName={item.bundleName}>
      {item.services.map((service, index) => (
        <ServiceLines key={index} edge={edgeColour(item.colour)} service={service} locationId={locationId}>
          {renderControls?.(service, index)}
        </ServiceLines>
      ))}
    </ServiceCard>
  );
}

interface ServiceLinesProps extends Pick<RequestedItemCardProps, 'locationId'> {
  service: RequestedService;
  edge: string;
  children: ReactNode;
}

/**
 * Renders one service followed by its add-ons as lines of their own. It is a component and not a
 * plain function because each service needs its own call of the price hook.
 */
function ServiceLines({ service, locationId, edge, children }: ServiceLinesProps) {
  const { servicePricingLevelId, packageItemId, employeeId, employeeName } = service;
  // The price is asked for only with both a team member and a location. Without `locationId`, as
  // for an item that is merely shown, the item's own figures stay.
  const theirs = useRequestedItemPrice(
    employeeId && locationId ? { servicePricingLevelId, employeeId, locationId, packageItemId } : undefined,
  );
  // Until the team member's figures are known, the service's own are shown. A service of 3600
  // seconds that takes this person 4500 first reads as one hour, then as an hour and a quarter.
  const length = formatDuration({ seconds: theirs?.totalMaxDurationInSeconds ?? service.durationInSeconds });
  // Price and price type are taken from the same source, so an amount is never paired with the
  // other source's type.
  const { price, priceType } = theirs ?? service;
  // Applies if the service needs a team member, none has been named and there are no controls
  // below the line.
  const isOpen = service.employeeRequired && !employeeName && !children;
  // Add-on lengths and prices are multiplied by quantity: two of 600 seconds at 5 each show 1200
  // seconds and a price of 10. They are not included in the service's own line.
  return (
    <>
      <ServiceLine
        qaType="requested-item"
        edge={edge}
        name={service.name}
        description={
          isOpen
            ? __('%{duration} with any team member', { duration: length })
            : describeWithWhom(length, employeeName)
        }
        price={<Price font="body-s-semibold" price={Number(price)} priceType={priceType} />}
      >
        {service.isDeleted && <Tag variant="danger">{__('No longer offered')}</Tag>}
        {children}
      </ServiceLine>
      {service.serviceAddOns.map((addOn) => (
        <ServiceLine
          key={addOn.id}
          edge={edge}
          name={addOnTitle(addOn)}
          description={describeAddOn(addOn.durationInSeconds * addOn.quantity)}
          price={<Price font="body-s-semibold" price={Number(addOn.price) * addOn.quantity} />}
        />
      ))}
    </>
  );
}
