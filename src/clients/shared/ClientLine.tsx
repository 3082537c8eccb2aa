/*
 * Lays out a person in one row, with an avatar, a name, an optional mark and an optional second
 * line. PersonLine knows nothing about clients and takes ready-made parts, so it also suits sample
 * data. ClientLine fills it from a client record, and the skeleton reuses the same row style while
 * that record loads.
 */
import type { ReactNode } from 'react';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { ClientAvatar } from './ClientAvatar.tsx';
import { clientName, shownContact } from './clientWords.ts';
import type { CustomerDetails } from './CustomerV2.ts';

/**
 * A flex item doesn't normally shrink below its content. The zero minimum width here and in the
 * two styles below lets long names be cut with an ellipsis instead of widening the row.
 */
const line = css({ display: 'flex', alignItems: 'center', gap: '150', minWidth: '0' });
const named = css({ display: 'flex', alignItems: 'center', gap: '100', minWidth: '0' });
const words = css({ flex: '1', display: 'flex', flexDirection: 'column', minWidth: '0' });

export function PersonLine({
  avatar,
  name,
  mark,
  detail,
}: {
  avatar: ReactNode;
  name: ReactNode;
  /** Beside the name. */
  mark?: ReactNode;
  detail?: ReactNode;
}) {
  return (
    <div className={line}>
      {avatar}
      <div className={words}>
        <div className={named}>
          <Text font="body-s-semibold" overflow="ellipsis">
            {name}
          </Text>
          {mark}
        </div>
        {detail && (
          <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
            {detail}
          </Text>
        )}
      </div>
    </div>
  );
}

/** A client in one row: picture, name, and the number or else the e-mail, unless `detail` says something else. */
export function ClientLine({
  client,
  mark,
  detail,
}: {
  client: CustomerDetails;
  mark?: ReactNode;
  detail?: ReactNode;
}) {
  // If avatarUrl is undefined, ClientAvatar looks the picture up in the store; null or an address
  // is used as it is.
  const { id, avatarUrl, firstName, lastName, blocked } = client;
  const { email, contactNumber } = shownContact(client);
  // Only a null or undefined detail falls back to the contact. An empty string is kept, and
  // PersonLine then leaves out the second line.
  return (
    <PersonLine
      avatar={
        <ClientAvatar
          customerId={id}
          size="m"
          isBlocked={blocked}
          avatarUrl={avatarUrl}
          firstName={firstName}
          lastName={lastName}
        />
      }
      name={clientName(client)}
      mark={mark}
      detail={detail ?? (contactNumber ? <TextPhoneNumber>{contactNumber}</TextPhoneNumber> : email)}
    />
  );
}

/**
 * Hidden from assistive technology, as the grey shapes carry no information.
 */
export const ClientLineSkeleton = () => (
  <div className={line} aria-hidden>
    <Skeleton width={40} height={40} shape="rounded" />
    <Skeleton width={160} height={16} />
  </div>
);
