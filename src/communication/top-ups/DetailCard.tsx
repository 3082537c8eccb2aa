/*
 * Lays out a card of lines with an icon each, and fills one with what messages cost for an
 * account. MessagePrices looks up the unit price of each message type, formats it and passes
 * finished texts to DetailCard, which knows nothing of accounts. A failed automatic top-up adds an
 * error callout below the lines.
 */
import type { ReactNode } from 'react';
import { useFormatTextPrice } from '#src/communication/automated-messages/useChannelUnitPrices.ts';
import { __, n__ } from '#src/communication/texts.ts';
import type { MessageAccountingAccountFragmentFragment as MessageAccount } from '#src/core/graphql/types.ts';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { WhatsappIcon } from '#src/design-icons/WhatsappIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

interface DetailCardProps {
  /**
   * The description also serves as the React key of its line, so two rows of one card must not
   * share the same text.
   */
  rows: readonly { icon: DesignIconComponent; description: string }[];
  /**
   * Comes after the rows, within the same grid. A false value, as MessagePrices passes when
   * nothing failed, renders nothing.
   */
  callout?: ReactNode;
}

const list = css({ display: 'grid', gap: '150', padding: '200' });
const line = css({ display: 'flex', alignItems: 'center', gap: '150' });

/** What is good to know, each with its icon. */
export const DetailCard = ({ rows, callout }: DetailCardProps) => (
  <Card>
    <div className={list}>
      {rows.map(({ icon: RowIcon, description }) => (
        <div key={description} className={line}>
          <RowIcon color="neutralFaded" />
          <Text color="neutralFaded">{description}</Text>
        </div>
      ))}
      {callout}
    </div>
  </Card>
);

/** How many messages the money pays for. */
export function MessagePrices({ account }: { account: MessageAccount }) {
  const formatTextPrice = useFormatTextPrice();
  const { messageTypes, freeBatchSize, automaticTopUpConfiguration: automatic } = account;
  // A variant that the account doesn't list is shown with the formatted price of '0' instead of
  // breaking the card. WhatsApp needs two lookups, as transactional and marketing messages are
  // separate variants with their own prices.
  const priceOf = (variant: string) =>
    formatTextPrice(messageTypes.find((type) => type.variant === variant)?.unitPrice ?? '0');
  return (
    <DetailCard
      rows={[
        { icon: ChatIcon, description: __('%{price} per text message', { price: priceOf('SMS') }) },
        {
          icon: WhatsappIcon,
          description: __('%{price} per WhatsApp message, or %{promotion} if it’s promotional', {
            price: priceOf('WHATSAPP_TRANSACTIONAL'),
            promotion: priceOf('WHATSAPP_MARKETING'),
          }),
        },
        {
          icon: GiftIcon,
          description: n__(
            'Your %{count} free message each month is used first',
            'Your %{count} free messages each month are used first',
            freeBatchSize,
          ),
        },
      ]}
      callout={
        automatic.didLastTopUpFail && (
          <Callout
            variant="error"
            description={__(
              'The last automatic top-up failed. Check your payment method so that messages keep going out.',
            )}
          />
        )
      }
    />
  );
}
