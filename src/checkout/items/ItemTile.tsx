import { type ReactNode, useId } from 'react';
import { CheckoutItem } from '#src/design-system/checkout-item/CheckoutItem.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { descriptionId } from '#src/design-system/foundations/elementIds.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { HighlightableText } from '#src/design-system/text/HighlightableText.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { resolveTileColor } from './resolveTileColor.ts';

const { Body, BodyPrice, ColorBar, ContentRow, Label, Prefix } = CheckoutItem;

const BODY = {
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignContent: 'center',
  rowGap: '25',
  paddingBlock: '0',
} as const;
// One element describes the tile, although its detail and price are in different columns.
const description = css({ display: 'contents' });
const besideBoth = { gridColumn: '[2]', gridRow: '[1 / 3]' } as const;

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
  const id = useId();
  return (
    <CheckoutItem id={id} qaType="item-tile" onAction={() => void onAction()}>
      {color !== undefined && (
        <Prefix>
          <ColorBar color={resolveTileColor(color)} css={{ width: '50' }} />
        </Prefix>
      )}
      <Body css={BODY}>
        <Label font="body-s-semibold" lineLimit={2}>
          <HighlightableText>{name}</HighlightableText>
        </Label>
        <div id={descriptionId(id)} className={description}>
          <ContentRow>
            {(detail || !mark) && (
              <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis" dir="auto">
                {detail}
              </Text>
            )}
            {mark}
          </ContentRow>
          <BodyPrice css={besideBoth}>
            {suffix ?? <Price font="body-s-medium" noWrap price={price} priceType={priceType} />}
          </BodyPrice>
        </div>
      </Body>
    </CheckoutItem>
  );
}
