/*
 * Wraps `PageSpinner` with named sizes and can hold the spinner back for half a second. A delayed
 * spinner is rendered at once but hidden until a timer fires, so its space is taken from the start
 * and nothing shifts when it appears.
 */
import { useEffect, useState } from 'react';
import type { SpinnerProps } from '#src/design-system/feedback/Spinner.tsx';
import { entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';

const DELAY = 500;
const SIZES: Record<string, SpinnerProps['size']> = { default: '2xl', medium: 'l' };

interface LegacySpinnerProps {
  size?: string;
  /** Avoids flicker when loading is quick. */
  delayed?: boolean;
  fullHeight?: boolean;
  className?: string;
}

export function LegacySpinner({
  size = 'default',
  delayed = false,
  fullHeight,
  className,
}: LegacySpinnerProps) {
  // Isn't set back to false, so the delay applies once per mount.
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    if (!delayed) return undefined;
    const timer = setTimeout(() => setIsDue(true), DELAY);
    // If loading ends after 200 ms, say, the unmount clears the timer and the spinner is never
    // seen.
    return () => clearTimeout(timer);
  }, [delayed]);

  return (
    <PageSpinner
      qaType="spinner"
      size={entryFor(SIZES, size)}
      className={className}
      css={{
        minHeight: '0',
        height: fullHeight ? 'fullHeight' : undefined,
        visibility: delayed && !isDue ? 'hidden' : undefined,
      }}
    />
  );
}
