/*
 * Fades content in and out through class names: the transition status decides whether the content
 * is mounted, and `isVisible` decides which phase class it gets. No element is rendered here, so
 * the children function has to put the received ref and class on an element of its own.
 */
import './FadeAnimation.css';
import { createRef, type ReactNode, type RefObject, useState } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { useTransitionStatus } from './useTransitionStatus.ts';

/** The properties that an animated element receives from its wrapper. */
export interface AnimatedElement<Node extends HTMLElement> {
  ref: RefObject<Node | null>;
  passedProps: { className: string };
}

interface FadeAnimationProps<Node extends HTMLElement> {
  /** False fades the content out, then unmounts it. */
  isVisible?: boolean;
  initialClassName?: string;
  enterClassName?: string;
  exitClassName?: string;
  children: (animated: AnimatedElement<Node>) => ReactNode;
}

const classNames = {
  initial: 'c-fade__animation-container',
  enter: '--is-visible',
  exit: '--is-exiting',
};
/**
 * In milliseconds: how long hidden content stays mounted with its exit class.
 */
const variables = { timeout: 500 };

export function FadeAnimation<Node extends HTMLElement = HTMLDivElement>({
  isVisible = true,
  initialClassName,
  enterClassName,
  exitClassName,
  children,
}: FadeAnimationProps<Node>) {
  // The initialiser runs once, so the element keeps the same ref through all phases.
  const [ref] = useState(() => createRef<Node>());
  const status = useTransitionStatus({ isOpen: isVisible, exitTimeout: variables.timeout });
  // Content that starts out hidden is `exited` from the first render and is not mounted until it
  // is shown.
  if (status === 'exited') return null;

  const phase = isVisible ? cx(classNames.enter, enterClassName) : cx(classNames.exit, exitClassName);
  return children({ ref, passedProps: { className: cx(classNames.initial, initialClassName, phase) } });
}
FadeAnimation.displayName = 'Quorvel.DesignSystem.FadeAnimation';
FadeAnimation.classNames = classNames;
FadeAnimation.variables = variables;
