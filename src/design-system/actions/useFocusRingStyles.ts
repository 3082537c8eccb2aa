import './focusRing.css';
import { use } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { FocusRingContext } from '#src/design-system/conventions/FocusRingContext.ts';

interface FocusRingOptions {
  /** Shows the ring around the whole element while anything inside it has the focus. */
  within?: boolean;
}

/**
 * The classes of the focus ring. Browsers detect keyboard focus and the base styles draw the ring then, so these only
 * cover the cases that a browser can't detect.
 */
export function useFocusRingStyles({ within = false }: FocusRingOptions = {}): string {
  const { forceFocusRing } = use(FocusRingContext);
  return cx('util-focusRing', within && '--within', forceFocusRing && '--visible');
}
