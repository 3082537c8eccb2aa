import { useEffect, useEffectEvent } from 'react';
import { type Errors, firstFieldWithError } from './formErrors.ts';
import { useFormContext, useFormInside } from './formState.tsx';

/** Runs `show` after a failed attempt to submit, unless another part of the form has handled it. */
export function useAfterFailedAttempt(show: (firstField: string | undefined) => void) {
  const { errors } = useFormContext<Errors>();
  const { endedAttempts, claimScrolling } = useFormInside();
  const afterAttempt = useEffectEvent(() => {
    const firstField = firstFieldWithError(errors);
    if ((firstField || errors._error) && claimScrolling(endedAttempts)) show(firstField);
  });
  useEffect(() => {
    if (endedAttempts > 0) afterAttempt();
  }, [endedAttempts]);
}

interface ErrorFocusProps {
  /** Returns the selector of the element that shows a field, by the field's name. */
  queryMask: (name: string) => string;
  scrollableContainer?: HTMLElement | null;
  yOffset?: number;
  behavior?: ScrollBehavior;
  block?: ScrollLogicalPosition;
}

/** Replaces the way to the first error, which a `Form` otherwise does automatically. */
export function ErrorFocus({
  queryMask,
  scrollableContainer,
  yOffset = 0,
  behavior = 'smooth',
  block = 'end',
}: ErrorFocusProps) {
  useAfterFailedAttempt((name) => {
    const element = name && document.querySelector<HTMLElement>(queryMask(name));
    if (!element) return;
    element.focus({ preventScroll: true });
    if (!scrollableContainer) return element.scrollIntoView({ behavior, block });
    // `offsetTop` would be relative to the field's own frame.
    const top = element.getBoundingClientRect().top - scrollableContainer.getBoundingClientRect().top;
    scrollableContainer.scrollTo({ top: scrollableContainer.scrollTop + top + yOffset, behavior: 'smooth' });
  });
  return null;
}
