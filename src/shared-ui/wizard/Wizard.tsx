/*
 * Derives the current step from the address and gives the steps everything they need to navigate,
 * through `WizardContext`. Steps register their address parts in a small store, from which the
 * paths are built in the order of `order`. Moving to a step only changes the address; the new
 * pathname then renders the new step. Submit function, shared data and navigation holds belong to
 * the wizard, so they outlast a single step.
 */
import { type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { createStore, useStore } from 'zustand';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { currentHistory, registerNavigationBlocker } from '#src/core/routing/history.ts';
import { navigateBack, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { keepWizardQueryParams } from './keepWizardQueryParams.ts';
import { isBelow, stepIndexAt, stepPath } from './stepAddresses.ts';
import { WizardContext, type WizardContextValue } from './WizardContext.ts';
import { WizardStep } from './WizardStep.tsx';

type StepUrls = Readonly<Record<string, string | undefined>>;

export interface WizardProps {
  /** The page's own pattern must end in a parameter for the step: "/clients/import/:step?". */
  basePath: string;
  /** The steps' ids. */
  order: readonly string[];
  /** The step to open if the address names none; by default the first. */
  initialStepId?: string;
  /**
   * Read on the first render only; later changes of this prop have no effect.
   */
  initialStore?: WizardContextValue['wizardStore'];
  /** Prefixes of query keys to keep from step to step, in addition to those of every wizard. */
  keptQueryKeys?: readonly string[];
  children: ReactNode | ((wizard: WizardContextValue) => ReactNode);
}

/** The step that was open before this one. */
function usePreviousStep(currentStepId: string | null) {
  const [steps, setSteps] = useState({ current: currentStepId, previous: null as string | null });
  // Set during rendering, so that no step is shown with an outdated predecessor. Going from "a" to
  // "b" turns { current: a, previous: null } into { current: b, previous: a }. An address without
  // a step is ignored and keeps both.
  if (currentStepId !== null && currentStepId !== steps.current) {
    setSteps({ current: currentStepId, previous: steps.current });
  }
  return steps.previous;
}

function useNavigationHolds() {
  const id = useId();
  const holds = useRef(new Set<() => void>());
  const count = useRef(0);
  useEffect(() => {
    const all = holds.current;
    // Releases the holds when the wizard unmounts, or they would go on blocking navigation
    // elsewhere.
    return () => all.forEach((release) => release());
  }, []);
  return useStableCallback(() => {
    // The counter gives each hold its own key, so that several can exist at once.
    const release = registerNavigationBlocker(`${id}-${++count.current}`, () => false);
    holds.current.add(release);
    return release;
  });
}

/** A flow with an address for each step, so that Back, Forward and reloading work as expected. */
export function Wizard({
  basePath,
  order,
  initialStepId,
  initialStore = {},
  keptQueryKeys,
  children,
}: WizardProps) {
  const pathname = useLocationValue((location) => location.pathname);
  const [wizardStore, setWizardStore] = useState(initialStore);
  // A store rather than React state, because effects and callbacks must read addresses that were
  // registered after the last render.
  const [stepUrls] = useState(() => createStore<StepUrls>(() => ({})));
  const urls = useStore(stepUrls);
  const submit = useRef<(() => unknown) | null>(null);

  // A step without a registered address uses its id. Unregistering sets undefined, which has the
  // same result.
  const pathsBy = (known: StepUrls) => order.map((id) => stepPath(basePath, known[id] ?? id));
  const withQuery = (path: string) =>
    path + keepWizardQueryParams(currentHistory().location.search, keptQueryKeys);
  const index = stepIndexAt(pathname, pathsBy(urls));
  // An index of -1 finds nothing and becomes null: no step is open.
  const currentStepId = order[index] ?? null;
  const previouslyVisitedStepId = usePreviousStep(currentStepId);

  // The steps have registered their addresses by now, but this render doesn't include them yet.
  useEffect(() => {
    const paths = pathsBy(stepUrls.getState());
    const { pathname: here, search } = currentHistory().location;
    // A missing or unknown `initialStepId` gives -1, which becomes the first step. Without any
    // steps there is no path and no redirect.
    const first = paths[Math.max(0, order.indexOf(initialStepId ?? ''))];
    // This runs after every render, but stops redirecting once the address matches a step. The
    // query is kept whole here, unlike when moving between steps.
    if (first && isBelow(here, basePath) && stepIndexAt(here, paths) < 0) redirectTo(first + search);
  });

  const goToIndex = useStableCallback((target: number) => {
    const path = pathsBy(stepUrls.getState())[target];
    // Ignores places outside the order, such as after the last step, before the first, or -1 for
    // an unknown id.
    if (path === undefined) return;
    // From step 2, a target of 0 goes back, while 3 goes forward with a new navigation.
    if (target < index) navigateBack(withQuery(path), { strict: true });
    else navigateTo(withQuery(path));
  });
  const goToNext = useStableCallback(() => goToIndex(index + 1));

  const wizard: WizardContextValue = {
    currentStepId,
    currentStepIndex: index < 0 ? null : index,
    previouslyVisitedStepId,
    previouslyVisitedStepIndex:
      previouslyVisitedStepId === null ? null : order.indexOf(previouslyVisitedStepId),
    totalStepCount: order.length,
    hasNext: index >= 0 && index < order.length - 1,
    hasPrevious: index > 0,
    goToIndex,
    goToNext,
    goTo: useStableCallback((stepId: string) => goToIndex(order.indexOf(stepId))),
    goToFirst: useStableCallback(() => goToIndex(0)),
    goToPrevious: useStableCallback(() => goToIndex(index - 1)),
    registerStep: useStableCallback((stepId: string, url?: string) => stepUrls.setState({ [stepId]: url })),
    unregisterStep: useStableCallback((stepId: string) => stepUrls.setState({ [stepId]: undefined })),
    registerSubmit: useStableCallback((run: (() => unknown) | null) => {
      // There is one slot: a new function replaces the last, and null makes `submitStep` go to the
      // next step again.
      submit.current = run;
    }),
    submitStep: useStableCallback(() => (submit.current ?? goToNext)()),
    wizardStore,
    setWizardStore,
    blockNavigation: useNavigationHolds(),
  };

  return (
    <WizardContext value={wizard}>
      {typeof children === 'function' ? children(wizard) : children}
    </WizardContext>
  );
}
Wizard.Step = WizardStep;
