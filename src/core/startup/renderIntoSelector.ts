/*
 * Mounts a React view into the first element that matches a selector, and does nothing when there
 * is no such element.
 */
import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';

/** The view is rendered when this returns. */
export function renderIntoSelector(selector: string, view: ReactNode) {
  const element = document.querySelector(selector);
  if (!element) return;
  console.info('The view root renders');
  const root = createRoot(element);
  flushSync(() => root.render(view));
}
