import './appearSequence.css';
import { type Key, useEffect, useState } from 'react';
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';

interface ItemOptions {
  /** The delay from one item to the next. */
  animationTime?: string;
}

export function appearAnimationItemProps({ index, animationTime = '50ms' }: ItemOptions & { index: number }) {
  const style: InlineStyle = { '--appear-animation-index': index, '--animation-time': animationTime };
  return { style, className: 'c-aseq__animated-item' };
}

/** Items register while rendering, possibly from a child, so the count is kept outside React's state. */
function createSequence() {
  const indexes = new Map<Key, number>();
  let count = 0;
  let onGrown: (() => void) | undefined;

  return {
    indexOf(key: Key, step: number): number {
      if (!indexes.has(key)) {
        count += step;
        indexes.set(key, count);
        onGrown?.();
      }
      return indexes.get(key)!;
    },
    /** Waits for the last item, starting again whenever another one registers. Returns its own undo. */
    whenComplete(delay: number, duration: number, onComplete: () => void) {
      let timer: ReturnType<typeof setTimeout> | undefined;
      onGrown = () => {
        clearTimeout(timer);
        timer = setTimeout(onComplete, delay * count + duration);
      };
      onGrown();
      return () => {
        onGrown = undefined;
        clearTimeout(timer);
      };
    },
  };
}

/** Shows the items of a screen one after the other, once. The times are in ms. */
export function useOrderedAppearSequence({
  animationDelay,
  animationDuration,
}: {
  animationDelay: number;
  animationDuration: number;
}) {
  const [sequence] = useState(createSequence);
  const [animationComplete, setAnimationComplete] = useState(false);

  useEffect(() => {
    if (animationComplete) return undefined;
    return sequence.whenComplete(animationDelay, animationDuration, () => setAnimationComplete(true));
  }, [sequence, animationComplete, animationDelay, animationDuration]);

  return {
    animationComplete,
    /** Spread these on an item until the sequence is complete. */
    getOrderedAppearSequenceItemProps: (key: Key, step = 1, options?: ItemOptions) =>
      appearAnimationItemProps({ ...options, index: sequence.indexOf(key, step) }),
  };
}
