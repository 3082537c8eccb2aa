import { createContext } from 'react';

export interface DrawerContextValue {
  /** The path of the page below the drawer. */
  drawerPrefixPath: string;
  /** The drawer's own path. */
  drawerSuffixPath: string;
  /** By Escape, it closes only this drawer, and the one that led to it is open again. */
  closeDrawer: (by?: unknown) => void;
  /** Closes the drawer if it is itself the first. */
  navigateBackToFirstDrawerInJourney: () => void;
  /** Absent when the drawer was opened from the page. */
  navigateBackToPreviousDrawer?: () => void;
  navigateBackToPreviousDrawerMobile?: () => void;
  backToPreviousDrawerText?: string;
  /** How many drawers were opened before this one. */
  previousDrawerIndex?: number;
  /** Whether a drawer that opens now will offer the way back to this one. */
  willLeadBack?: () => boolean;
  /** Sets the text with which the next drawer offers the way back to this one. May be called while rendering. */
  registerDrawerBackText: (text: string) => void;
}

const doNothing = () => {};

/** A drawer's place among the others: drawers opened from one another form a journey. */
export const DrawerContext = createContext<DrawerContextValue>({
  drawerPrefixPath: '',
  drawerSuffixPath: '',
  closeDrawer: doNothing,
  navigateBackToFirstDrawerInJourney: doNothing,
  registerDrawerBackText: doNothing,
});
