import './focusRing.css';
import { use } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { FocusRingContext } from '#src/design-system/conventions/FocusRingContext.ts';

interface FocusRingOptions {
  /** The ring goes round the whole element while something inside it has the focus. */
  within?: boolean;
}

/**
 * The classes of the focus ring. The browser knows by itself when the keyboard has the focus and the base
 * styles draw the ring then, so these only add what it can't know.
 */
export function useFocusRingStyles({ within = false }: FocusRingOptions = {}): string {
  const { forceFocusRing } = use(FocusRingContext);
  return cx('util-focusRing', within && '--within', forceFocusRing && '--visible');
}
