/*
 * Lays out one row of a list with a title and optional content before, after and below it. It
 * renders an li, so it belongs inside a list element.
 */
import type { ReactNode } from 'react';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

interface CapitalWizardListRowProps {
  leading?: ReactNode;
  title: ReactNode;
  description?: ReactNode;
  /**
   * The sections at both ends are rendered even when nothing is passed for them; only the
   * description is left out when empty.
   */
  trailing?: ReactNode;
  /**
   * Sits under the description in the text column, not across the full row.
   */
  footer?: ReactNode;
}

/** One fact about a loan. Its line starts where the text does. */
export const CapitalWizardListRow = ({
  leading,
  title,
  description,
  trailing,
  footer,
}: CapitalWizardListRowProps) => (
  <ListItem as="li" variant="lower" alignDividerToContent>
    <ListItem.Prefix leftSection={leading} />
    <ListItem.Content>
      <Flex direction="vertical" gap="25">
        <Text font="body-s-semibold" overflow="break">
          {title}
        </Text>
        {description && (
          <Text font="body-xs-regular" color="neutralFaded" overflow="break">
            {description}
          </Text>
        )}
        {footer}
      </Flex>
    </ListItem.Content>
    <ListItem.Suffix rightSection={trailing} />
  </ListItem>
);
