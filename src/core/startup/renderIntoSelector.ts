import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';

export function renderIntoSelector(selector: string, view: ReactNode) {
  const element = document.querySelector(selector);
  if (!element) return;
  console.info('The view root renders');
  createRoot(element).render(view);
}
