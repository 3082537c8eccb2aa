import type { ReactNode } from 'react';
import { type Transition, type TransitionStatus, useTransitionStatus } from './useTransitionStatus.ts';

interface AppearTransitionProps extends Transition {
  disableAnimations?: boolean;
  /** Renders the content, which is visible only once it has entered. */
  children: (isVisible: boolean, status: TransitionStatus) => ReactNode;
}

/** Keeps its content mounted until it has finished leaving, by default for 200 ms. */
export function AppearTransition({
  disableAnimations,
  children,
  exitTimeout,
  ...transition
}: AppearTransitionProps) {
  const times = disableAnimations ? { enterTimeout: 0, exitTimeout: 0 } : { exitTimeout: exitTimeout || 200 };
  const status = useTransitionStatus({ ...transition, ...times, appears: true });
  if (disableAnimations) return transition.isOpen ? children(true, 'entered') : null;
  return children(status === 'entered', status);
}
AppearTransition.displayName = 'Quorvel.DesignSystem.AppearTransition';
