import { act } from 'react';
import { createRoot } from 'react-dom/client';

/** For unit tests: calls a hook in a view; `current` is its newest result. */
export function callHook<Result>(useHook: () => Result) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const result = {} as { current: Result };
  const Caller = ({ call }: { call: () => Result }) => {
    result.current = call();
    return null;
  };
  const root = createRoot(document.createElement('div'));
  const again = (useNext: () => Result) => act(() => root.render(<Caller call={useNext} />));
  again(useHook);
  return { result, again, unmount: () => act(() => root.unmount()) };
}
