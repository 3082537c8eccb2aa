import type { ReactNode } from 'react';
import { CheckoutItem } from '#src/design-system/checkout-item/CheckoutItem.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { HighlightableText } from '#src/design-system/text/HighlightableText.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { resolveTileColor } from './resolveTileColor.ts';

const { Body, BodyContent, BodyPrice, ColorBar, ContentRow, Label, Prefix } = CheckoutItem;

interface ItemTileProps {
  name: string;
  detail?: ReactNode;
  /** Shown beside the detail, for anything unusual. */
  mark?: ReactNode;
  color?: string | null;
  price?: string | number;
  priceType?: string;
  /** Replaces the price. */
  suffix?: ReactNode;
  /** The tile doesn't wait for its promise, so every press counts. */
  onAction: () => unknown;
}

/** Something to sell, or a link to more of it. */
export function ItemTile({ name, detail, mark, color, price, priceType, suffix, onAction }: ItemTileProps) {
  return (
    <CheckoutItem qaType="item-tile" onAction={() => void onAction()}>
      {color !== undefined && (
        <Prefix>
          <ColorBar color={resolveTileColor(color)} css={{ width: '50' }} />
        </Prefix>
      )}
      <Body css={{ paddingBlock: '0' }}>
        <BodyContent>
          <Label font="body-s-semibold" lineLimit={1}>
            <HighlightableText>{name}</HighlightableText>
          </Label>
          <ContentRow>
            {(detail || !mark) && (
              <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis" dir="auto">
                {detail}
              </Text>
            )}
            {mark}
          </ContentRow>
        </BodyContent>
        <BodyPrice>
          {suffix ?? <Price font="body-s-medium" noWrap price={price} priceType={priceType} />}
        </BodyPrice>
      </Body>
    </CheckoutItem>
  );
}
