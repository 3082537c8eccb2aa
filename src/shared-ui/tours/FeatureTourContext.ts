import { createContext, use } from 'react';

export interface TourTip {
  title: string;
  text: string;
  /** A help article about it. */
  learnMoreUrl?: string;
  /** Replaces "Next" and "Done". */
  buttonLabel?: string;
}

interface FeatureTour {
  /** The id of the current step; undefined while no tour is running. */
  activeStep?: string;
  /** Whether the person reached this step by pressing a button of the tour. */
  isUnderWay?: boolean;
  tooltipsMap: Readonly<Record<string, TourTip>>;
  goTo: (stepId: string | undefined) => void;
  /** Ends the tour, at whatever step it is. */
  end: () => void;
}

export const FeatureTourContext = createContext<FeatureTour>({
  tooltipsMap: {},
  goTo: () => {},
  end: () => {},
});

export const useFeatureTour = () => use(FeatureTourContext);
