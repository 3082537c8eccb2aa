import { createContext } from 'react';

export interface TimelineLook {
  /** The position of an item's head: beside a first line of text, or at the top of a card. */
  itemsAlignment: 'textS' | 'textM' | 'card';
  /** The head is a dot, or a round badge with room for an icon. */
  itemsStructure: 'default' | 'badge';
}

export const TimelineContext = createContext<TimelineLook>({
  itemsAlignment: 'textM',
  itemsStructure: 'default',
});

export interface TimelineItemLook {
  isHighlighted: boolean;
  isDashed: boolean;
  /** The line continues after the last item and fades out. */
  hasTerminalLine: boolean;
  isLast: boolean;
  structure: TimelineLook['itemsStructure'];
}

export const TimelineItemContext = createContext<TimelineItemLook>({
  isHighlighted: false,
  isDashed: false,
  hasTerminalLine: true,
  isLast: false,
  structure: 'default',
});
