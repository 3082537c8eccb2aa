/*
 * Renders trackers inside a real provider and checks when their callbacks run and when watching
 * ends. A fake observer keeps the watched elements in a shared set, and `see` sends a report for
 * each of them through the provider to the hook.
 */
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import { VisibilityObserverProvider } from './VisibilityObserverProvider.tsx';
import { VisibilityTracker } from './VisibilityTracker.tsx';

// Replaces the browser's observer: the test decides what is in view.
const watched = new Set<Element>();
/**
 * Set when the provider creates its observer, which happens with the first registered element, so
 * `draw` has to come before `see`.
 */
let report: (entries: Partial<IntersectionObserverEntry>[]) => void;
class Observer {
  constructor(callback: typeof report) {
    report = callback;
  }
  observe = (element: Element) => void watched.add(element);
  unobserve = (element: Element) => void watched.delete(element);
}

/**
 * Once nothing is watched, the list is empty and no callback runs. That is how the tests notice
 * that watching has stopped.
 */
const see = (isIntersecting: boolean) =>
  act(() => report([...watched].map((target) => ({ target, isIntersecting }))));

function draw(content: ReactNode) {
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  act(() => root.render(<VisibilityObserverProvider>{content}</VisibilityObserverProvider>));
  return () => act(() => root.unmount());
}

// The flag tells React that updates are wrapped in `act`. Not every test unmounts what it drew, so
// the set has to be emptied.
beforeEach(() => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  vi.stubGlobal('IntersectionObserver', Observer);
  watched.clear();
});

test('tells each time an element comes into view and leaves it, until it is told to stop', () => {
  const onShow = vi.fn();
  const onHide = vi.fn((stop: () => void) => stop());
  draw(<VisibilityTracker onShow={onShow} onHide={onHide} />);
  // Calls `onHide`, which stops at once. The next report therefore finds no element, and `onShow`
  // is never called.
  see(false);
  see(true);
  expect([onShow.mock.calls.length, onHide.mock.calls.length]).toEqual([0, 1]);
});

test('looks once when asked to', () => {
  const onShow = vi.fn();
  draw(<VisibilityTracker once onShow={onShow} />);
  see(true);
  // The first report has already taken the element out of the set, so this one reaches nobody.
  see(true);
  expect(onShow).toHaveBeenCalledTimes(1);
});

test('lets go of elements that have left the page', () => {
  const unmount = draw(<VisibilityTracker />);
  expect(watched.size).toBe(1);
  // Runs the hook's cleanup. React has emptied the reference by then, so the provider must find
  // the element through its own map.
  unmount();
  expect(watched.size).toBe(0);
});
