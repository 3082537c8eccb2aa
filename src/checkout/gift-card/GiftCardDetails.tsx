/*
 * Lays out the details of a gift card: a coloured face with the balance and the code, then the
 * main facts, the gift message and the purchase. It loads nothing itself, since everything comes
 * from the `card` prop. `useBusinessFormats` formats the amounts and the sale date, while the
 * expiry date goes through `formatGiftCardDate`.
 */
import type { GiftCard } from '#src/catalog/shared/soldModels.ts';
import { THUMBNAIL_GRADIENTS } from '#src/catalog/shared/VoucherThumbnail.tsx';
import { SaleSection } from '#src/checkout/sale-drawer/saleFormParts.tsx';
import { Facts } from '#src/checkout/sold-items/Facts.tsx';
import { ClientLink, SaleLink } from '#src/checkout/sold-items/soldLinks.tsx';
import { __ } from '#src/checkout/texts.ts';
import { spreadRow } from '#src/clients/shared/clientLayout.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatGiftCardDate } from './giftCards.ts';

/**
 * The text colour is set once for the whole face. The background depends on the card's status, so
 * it is added as an inline style.
 */
const face = css({
  display: 'flex',
  flexDirection: 'column',
  justifyContent: 'space-between',
  gap: '400',
  flex: 'none',
  minHeight: '[176px]',
  padding: '300',
  borderRadius: 'xl',
  color: 'foreground.onLoud',
});
/**
 * Makes a `Text` take the colour of the face around it instead of setting its own.
 */
const INHERITED = { color: 'inherit' } as const;

export function GiftCardDetails({ card }: { card: GiftCard }) {
  const { money, day } = useBusinessFormats();
  const { expirationDate, buyer, owner, senderName, recipientName, message } = card;
  // A card without an expiration date says so, rather than leaving the fact blank.
  const expiry = expirationDate ? formatGiftCardDate(expirationDate) : __('No expiry date');
  // An active card is purple, and one in any other status is dark. `bdi` keeps the code's
  // characters in order within right-to-left text, and `userSelect` lets one click select the
  // whole code. The gift section appears as soon as there is a sender, a recipient or a message. A
  // missing owner means that the card hasn't been claimed, and a missing buyer is shown as a
  // walk-in. The links have keys because they are elements inside arrays.
  return (
    <>
      <div
        className={face}
        style={{ background: THUMBNAIL_GRADIENTS[card.status === 'active' ? 'purple' : 'dark'] }}
      >
        <div>
          <div className={spreadRow}>
            <Text css={INHERITED}>{__('Balance')}</Text>
            <GiftIcon size="l" />
          </div>
          <Text font="header-l-semibold" css={INHERITED} qaType="gift-card-balance">
            {money(card.remainingValue)}
          </Text>
        </div>
        <Text font="header-xs-semibold" css={{ ...INHERITED, userSelect: 'all' }} qaType="gift-card-code">
          <bdi>{card.code}</bdi>
        </Text>
      </div>
      <Facts
        facts={[
          [__('Value'), money(card.value)],
          [__('Redeemed'), money(card.redeemedValue)],
          [__('Expiry date'), expiry],
          [__('Owner'), owner ? <ClientLink key="owner" {...owner} /> : __('Not claimed yet')],
        ]}
      />
      {(senderName || recipientName || message) && (
        <SaleSection title={__('Gift')}>
          <Facts
            facts={[
              [__('Sender'), senderName],
              [__('Recipient'), recipientName],
            ]}
          />
          {message && (
            <Text preWrap overflow="break" dir="auto">
              {message}
            </Text>
          )}
        </SaleSection>
      )}
      <SaleSection title={__('Purchase')}>
        <Facts
          facts={[
            [__('Sale'), <SaleLink key="sale" saleId={card.saleId} receiptNumber={card.receiptNumber} />],
            [__('Purchased by'), buyer ? <ClientLink key="buyer" {...buyer} /> : __('Walk-In')],
            [__('Date'), day(card.soldAt)],
            [__('Location'), card.locationName],
            [__('Price'), money(card.price)],
          ]}
        />
      </SaleSection>
    </>
  );
}
