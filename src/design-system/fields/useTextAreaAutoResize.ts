import { type RefObject, useEffect, useLayoutEffect } from 'react';
import { useDebouncedCallback } from '#src/design-system/hooks/useDebouncedCallback.ts';

export const TEXT_AREA_MIN_HEIGHT = 96;

export const textAreaRowsHeight = (rows?: number) => (rows ? rows * 20 + 32 : undefined);

function fitToText(area: HTMLTextAreaElement | null, minHeight: number) {
  if (!area) return;
  // The box keeps its height during the measurement, or the page would get shorter and lose its scroll position.
  const box = area.parentElement!;
  const ownMinimum = box.style.minHeight;
  box.style.minHeight = `${box.offsetHeight}px`;
  area.style.height = `${minHeight}px`;
  area.style.height = `${Math.max(area.scrollHeight, minHeight)}px`;
  box.style.minHeight = ownMinimum;
}

/** Keeps a text area as tall as its text, whether that is typed or passed in as `value`. */
export function useTextAreaAutoResize(
  ref: RefObject<HTMLTextAreaElement | null>,
  isEnabled: boolean,
  { value, minHeight = TEXT_AREA_MIN_HEIGHT }: { value?: unknown; minHeight?: number } = {},
) {
  const { debouncedCallback: fitSoon, cancel } = useDebouncedCallback({
    callback: () => fitToText(ref.current, minHeight),
    delay: 50,
  });

  useLayoutEffect(() => {
    if (isEnabled) fitToText(ref.current, minHeight);
  }, [ref, isEnabled, minHeight, value]);

  useEffect(() => {
    if (!isEnabled) return undefined;
    const area = ref.current;
    const fit = () => fitToText(area, minHeight);
    area?.addEventListener('input', fit);
    window.addEventListener('resize', fitSoon);
    return () => {
      area?.removeEventListener('input', fit);
      window.removeEventListener('resize', fitSoon);
      cancel();
    };
  }, [ref, isEnabled, minHeight, fitSoon, cancel]);
}
