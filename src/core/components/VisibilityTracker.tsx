import { type ReactNode, useRef } from 'react';
import { useIsVisible, type VisibilityOptions } from './useIsVisible.ts';

interface VisibilityTrackerProps extends VisibilityOptions {
  children?: ReactNode;
  className?: string;
}

/** Reports when its content comes into view. Empty at the end of a list, it tells when to load more. */
export function VisibilityTracker({ children, className, ...options }: VisibilityTrackerProps) {
  const ref = useRef<HTMLDivElement>(null);
  useIsVisible(ref, options);
  return (
    <div ref={ref} className={className} data-qa="isVisible">
      {children}
    </div>
  );
}
