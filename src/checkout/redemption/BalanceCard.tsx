/*
 * Draws one prepaid item as a card: icon, name, smaller detail lines and the balance at the end.
 * The gift card version fills it in from a card's code, expiry date and remaining value. The
 * action is handed straight to the card, and only when there is one does the name also become its
 * aria-label.
 */
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { type ClientGiftCard, formatExpiryDate } from './redemptionRules.ts';

const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '150',
  paddingInline: '200',
});
/**
 * The minmax(0, 1fr) column may shrink below the width of its content, which lets a long name end
 * in an ellipsis instead of pushing the price aside.
 */
const words = css({ flex: '1', display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '25' });

interface BalanceCardProps {
  icon: DesignIconComponent;
  name: string;
  /**
   * Null, false and empty entries are left out, so a caller can write a condition in place: ['A1',
   * false] gives one line.
   */
  details: readonly (string | null | false)[];
  balance: string;
  onAction?: () => unknown;
}

/** A gift card, voucher or credit with its remaining balance. */
export const BalanceCard = ({ icon: ItsIcon, name, details, balance, onAction }: BalanceCardProps) => (
  <Card qaType="balance-card" onAction={onAction} aria-label={onAction && name}>
    <div className={row}>
      <ItsIcon size="l" />
      <div className={words}>
        <Text font="body-s-semibold" overflow="ellipsis">
          {name}
        </Text>
        {details.filter(Boolean).map((detail, index) => (
          <Text key={index} font="body-xs-regular" color="neutralFaded">
            {detail}
          </Text>
        ))}
      </div>
      <Price font="body-s-semibold" noWrap price={balance} />
    </div>
  </Card>
);

export const GiftCardBalance = ({ card, onAction }: { card: ClientGiftCard; onAction?: () => void }) => (
  <BalanceCard
    icon={GiftIcon}
    name={card.code}
    details={[formatExpiryDate(card.expirationDate)]}
    balance={card.remainingValue}
    onAction={onAction}
  />
);
