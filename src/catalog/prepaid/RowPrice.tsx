import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/** The price at the end of a `RecordRow`. Pressing it presses the row. */
export const RowPrice = ({ price, note }: { price: string; note?: string | false }) => (
  <Flex
    direction="vertical"
    alignItems="flex-end"
    css={{ pointerEvents: 'none', '&:last-child': { paddingInlineEnd: '100' } }}
  >
    <Price font="body-s-semibold" noWrap price={price} />
    {note && (
      <Text as="span" font="body-xs-regular" color="neutralFaded">
        {note}
      </Text>
    )}
  </Flex>
);
