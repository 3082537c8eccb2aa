import { createContext } from 'react';

export interface TimelineLook {
  /** What an item's head stands beside: a first line of text, or the top of a card. */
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
  /** The last item's line runs on and fades out. */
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
