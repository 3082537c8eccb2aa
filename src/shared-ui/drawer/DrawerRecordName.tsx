import { Text } from '#src/design-system/text/Text.tsx';

/** The record's name, as the largest text of a drawer about a client, a product or an order. */
export const DrawerRecordName = ({ children }: { children: string }) => (
  <Text as="h2" font="header-m-semibold" overflow="break">
    {children}
  </Text>
);
