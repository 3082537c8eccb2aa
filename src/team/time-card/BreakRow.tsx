/*
 * Draws one list row with a thumbnail, a name and a description; what choosing it does is left to
 * the caller. It renders an li, so callers put it inside a ul.
 */
import type { ReactNode } from 'react';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { EmojiThumbnail } from '#src/design-system/thumbnail/EmojiThumbnail.tsx';

interface BreakRowProps {
  name: string;
  /**
   * May be empty: the thumbnail then shows the name's first character, "L" for "Lunch".
   */
  emoji: string;
  description: ReactNode;
  onAction: () => unknown;
}

/** A break, or a kind of break, to choose. */
export const BreakRow = ({ name, emoji, description, onAction }: BreakRowProps) => (
  <ListItem as="li" variant="lower" onAction={onAction}>
    <ListItem.Prefix
      leftSection={
        <EmojiThumbnail aria-hidden emoji={emoji || name.slice(0, 1)} size="xl" shape="squareSoft" />
      }
    />
    <ListItem.Content>
      <ListItem.Content.Label label={name} />
      <ListItem.Content.Description description={description} />
    </ListItem.Content>
  </ListItem>
);
