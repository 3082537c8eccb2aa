/*
 * Shows one named entry of an inventory list, with an optional picture and number of products.
 * Pressing the row calls the handler it was given, and the row keeps no state.
 */
import type { ReactNode } from 'react';
import { n__ } from '#src/catalog/texts.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

/**
 * The plural form is chosen by the number itself, while the text gets the formatted one. In
 * English 1 gives "1 product" and 0 gives "0 products".
 */
export const formatProductsCount = (productsCount: number) =>
  n__('%{productsCount} product', '%{productsCount} products', productsCount, {
    productsCount: formatNumber(productsCount),
  });

interface InventoryItemRowProps {
  id: string;
  name: string;
  /**
   * Left out, the second line disappears. A 0 is still shown, because the row checks the type and
   * not whether the value is truthy.
   */
  productsCount?: number;
  avatar?: ReactNode;
  onSelectHandler: () => unknown;
}

export const InventoryItemRow = ({
  id,
  name,
  productsCount,
  avatar,
  onSelectHandler,
}: InventoryItemRowProps) => (
  <ListItem variant="lower" qaType={`item-row-${id}`} onAction={onSelectHandler}>
    {avatar && <ListItem.Prefix leftSection={avatar} />}
    <ListItem.Content>
      <Text font="body-s-semibold" overflow="ellipsis" qaType="item-name">
        {name}
      </Text>
      {typeof productsCount === 'number' && (
        <Text font="body-xs-regular" color="neutralFaded" qaType="products-count">
          {formatProductsCount(productsCount)}
        </Text>
      )}
    </ListItem.Content>
  </ListItem>
);
