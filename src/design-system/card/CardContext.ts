import { createContext } from 'react';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';

type CardPadding = 'none' | 's' | 'm' | 'l';

export interface CardSectionLook {
  /** How strongly the background of a nested part contrasts with the card's. */
  subcomponentVariant: 'lowest' | 'lower' | 'low';
  verticalPadding: ResponsiveValue<CardPadding>;
  horizontalPadding: ResponsiveValue<CardPadding>;
}

export const CardContext = createContext<CardSectionLook>({
  subcomponentVariant: 'lowest',
  verticalPadding: 'm',
  horizontalPadding: 'm',
});
