/*
 * Draws one entry of a gift card's history. It takes the look of the entry together with the
 * common card props, works out the picture and the text, and passes the rest, such as the title,
 * on to `ActivityCard` unchanged.
 */
import type { ReactNode } from 'react';
import { ActivityCard, type CommonCardProps } from '#src/checkout/sale-activity/activityCards.tsx';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { getInitialsFromName } from '#src/design-system/avatar/getInitialsFromName.ts';
import type { DesignIconComponent, IconColor } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';

export interface GiftCardActivityLook {
  title: string;
  /**
   * Any falsy value leaves out the text element altogether.
   */
  childrenText?: ReactNode;
  thumbnail?: { icon: DesignIconComponent; variant: 'positive' | 'neutral' };
  badge: [icon: DesignIconComponent, color: IconColor];
  /** The client whose picture is shown if there is no thumbnail. Without a client, the team member's is used. */
  customerId?: string | null;
  /**
   * Used only for the initials in the avatar. It may arrive after the first render, once the
   * client has been read.
   */
  customerName?: string;
  qaType: string;
}

export function GiftCardActivityItem({
  childrenText,
  thumbnail,
  badge: [icon, iconColor],
  customerId,
  customerName,
  ...card
}: GiftCardActivityLook & CommonCardProps) {
  // Without a name the avatar gets no initials, but it is still shown.
  const client = customerId ? (
    <ClientAvatar
      customerId={customerId}
      size="s"
      initials={customerName && getInitialsFromName(customerName)}
    />
  ) : undefined;
  // A thumbnail wins over the client. If there is neither, `avatar` is undefined and
  // `ActivityCard` decides on the picture.
  return (
    <ActivityCard
      {...card}
      icon={icon}
      iconColor={iconColor}
      avatar={thumbnail ? <IconThumbnail size="s" {...thumbnail} /> : client}
    >
      {childrenText && <Text overflow="break">{childrenText}</Text>}
    </ActivityCard>
  );
}
