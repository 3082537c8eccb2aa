/*
 * Shows prices with different types, precisions and looks, and one that takes its font from the
 * heading around it.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Price } from './Price.tsx';

export default {
  // The same 25 is repeated with one property changed, so that the effect of each stands out
  // beside the first.
  Amounts: () => (
    <Flex gap="300" wrap="wrap">
      <Price price={25} />
      <Price price={25} priceType="starts_at" />
      <Price price={25} precision={0} />
      <Price price={25} isHidden />
      <Price price="0.00" priceType="free" />
      <Price price={-9.5} />
      <Price price={30} color="neutralFaded" isStrikethrough />
    </Flex>
  ),
  'In the type around it': () => (
    <Text font="header-m-semibold">
      To pay <Price price={119.5} inheritFont />
    </Text>
  ),
};
