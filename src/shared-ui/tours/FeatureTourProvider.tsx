import { type ReactNode, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { markAnnouncementAsSeen } from '#src/core/notices/markAnnouncementAsSeen.ts';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { FeatureTourContext, type TourTip } from './FeatureTourContext.ts';

interface FeatureTourProviderProps {
  /** The text of each step, in the order of the tour. */
  tooltipsMap: Readonly<Record<string, TourTip>>;
  /** The tour starts automatically while the server lists this feature as new. */
  featureAnnouncementKey: string;
  children: ReactNode;
}

/** Introduces the new controls of a page one by one. Wrap each of them in an `OnboardingTooltipWrapper`. */
export function FeatureTourProvider({
  tooltipsMap,
  featureAnnouncementKey: key,
  children,
}: FeatureTourProviderProps) {
  const pending = featureAnnouncementsStore((state) => state.names);
  const generic = useSelector(providerSelectors.getGenericFeatureAnnouncements);
  const isNew = Boolean(pending?.includes(key) || generic?.includes(key));
  const [chosen, setChosen] = useState<string>();
  const activeStep = isNew ? (chosen ?? Object.keys(tooltipsMap)[0]) : undefined;

  const tour = useMemo(() => {
    function end() {
      setChosen(undefined);
      void markAnnouncementAsSeen(key);
    }
    const goTo = (stepId: string | undefined) => (stepId ? setChosen(stepId) : end());
    return { activeStep, isUnderWay: chosen !== undefined, tooltipsMap, goTo, end };
  }, [activeStep, chosen, tooltipsMap, key]);
  return <FeatureTourContext value={tour}>{children}</FeatureTourContext>;
}
