import { createContext, use } from 'react';

export interface TourTip {
  title: string;
  text: string;
  /** An article about it. */
  learnMoreUrl?: string;
  /** In place of "Next" and "Done". */
  buttonLabel?: string;
}

interface FeatureTour {
  /** The id of the step that is shown; none while no tour runs. */
  activeStep?: string;
  /** Somebody has pressed their way to this step. */
  isUnderWay?: boolean;
  tooltipsMap: Readonly<Record<string, TourTip>>;
  goTo: (stepId: string | undefined) => void;
  /** Ends the tour, wherever it stands. */
  end: () => void;
}

export const FeatureTourContext = createContext<FeatureTour>({
  tooltipsMap: {},
  goTo: () => {},
  end: () => {},
});

export const useFeatureTour = () => use(FeatureTourContext);
