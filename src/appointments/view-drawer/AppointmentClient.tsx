/*
 * Renders the block that says whom an appointment is for. Without a customer it stops at a walk-in
 * placeholder. Otherwise it shows the avatar and a linked name, then one line of contact details,
 * a call button if there is a number, and tags for a new or blocked client.
 */
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { ClientLink } from '#src/clients/shared/ClientLink.tsx';
import { buildPhoneLink } from '#src/core/paths/contactLinks.ts';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { SneakerMoveIcon } from '#src/design-icons/SneakerMoveIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';

/**
 * Wrapping is what lets the tags move to a row of their own below the name.
 */
const client = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '150' });
/**
 * Without `minWidth` of 0, a flex item doesn't shrink below its content, and a long name would
 * push the call button away instead of ending in an ellipsis.
 */
const names = css({ flex: '1', display: 'flex', flexDirection: 'column', minWidth: '0' });
/**
 * The full basis forces a line break in the wrapping row, however short the tags are.
 */
const tags = css({ flexBasis: 'fullWidth', display: 'flex', flexWrap: 'wrap', gap: '100' });

interface AppointmentClientProps {
  customer: AppointmentSummary['customer'];
  /**
   * Has no effect for a walk-in, which returns before the tags.
   */
  isNew?: boolean;
}

/** The client, how to reach them, and anything unusual about them. */
export function AppointmentClient({ customer, isNew }: AppointmentClientProps) {
  // Has to come before the destructuring below, which would throw on a missing customer.
  if (!customer) {
    return (
      <div className={client}>
        <Avatar icon={SneakerMoveIcon} variant="neutral" size="l" />
        <Text font="body-s-semibold">{__('Walk-In')}</Text>
      </div>
    );
  }
  const { firstName, lastName, contactNumber, email, blocked } = customer;
  const name = nameOfClient(customer);
  // The number takes precedence and the email is the fallback. With neither, the line is left out
  // rather than rendered empty.
  const contact = contactNumber ? <TextPhoneNumber>{contactNumber}</TextPhoneNumber> : email;
  return (
    <div className={client}>
      <ClientAvatar
        customerId={customer.id}
        size="l"
        avatarUrl={null}
        firstName={firstName}
        lastName={lastName}
      />
      <div className={names}>
        <Text font="body-s-semibold" overflow="ellipsis">
          <ClientLink customerId={customer.id}>{name}</ClientLink>
        </Text>
        {contact && (
          <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
            {contact}
          </Text>
        )}
      </div>
      {contactNumber && (
        <Button
          variant="tertiary"
          icon={PhoneIcon}
          isLabelHidden
          isExternal
          linkTo={buildPhoneLink(contactNumber)}
        >
          {__('Call %{name}', { name })}
        </Button>
      )}
      {(isNew || blocked) && (
        <div className={tags}>
          {isNew && (
            <Tag variant="accent" icon={SparkleIcon}>
              {__('New client')}
            </Tag>
          )}
          {blocked && (
            <Tag variant="danger" icon={ProhibitIcon}>
              {__('Blocked')}
            </Tag>
          )}
        </div>
      )}
    </div>
  );
}
