import { createContext } from 'react';

/** For whoever has done one of the checklist's items. Where there is no checklist, there is nothing to read again. */
export const OnboardingChecklistContext = createContext<{ refetchChecklist: () => unknown }>({
  refetchChecklist: () => {},
});
