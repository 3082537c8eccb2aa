import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';

/** For unit tests: renders something into the page, and can render it again with other properties. */
export function renderInTest(content: ReactNode) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const container = document.body.appendChild(document.createElement('div'));
  const root = createRoot(container);
  const render = (next: ReactNode) => act(() => root.render(next));
  render(content);
  return { container, render, unmount: () => act(() => root.unmount()) };
}
