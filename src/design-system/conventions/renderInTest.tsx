import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';

/** For unit tests: draws something into the page, and again with other properties. */
export function renderInTest(content: ReactNode) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const container = document.body.appendChild(document.createElement('div'));
  const root = createRoot(container);
  const render = (next: ReactNode) => act(() => root.render(next));
  render(content);
  return { container, render, unmount: () => act(() => root.unmount()) };
}

/** Calls a hook in a component; `current` is its newest result. */
export function callHook<Result>(useHook: () => Result) {
  const result = {} as { current: Result };
  const Caller = ({ call }: { call: () => Result }) => {
    result.current = call();
    return null;
  };
  const { render, unmount } = renderInTest(<Caller call={useHook} />);
  return { result, again: (useNext: () => Result) => render(<Caller call={useNext} />), unmount };
}
