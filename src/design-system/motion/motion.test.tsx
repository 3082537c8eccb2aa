/*
 * Tests the animated components on fake timers: each test renders a state, moves the clock by hand
 * and reads the text or HTML. The times sit right at the limits, so a changed duration in a
 * component makes them fail.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { AppearTransition } from './AppearTransition.tsx';
import { FadeAnimation } from './FadeAnimation.tsx';
import { Slide, type SlideContent } from './Slide.tsx';
import { useAppear } from './useAppear.ts';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());
/**
 * The timers set React state, so the clock moves inside `act`, which applies the updates before
 * the next assertion.
 */
const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms));

/**
 * Nothing here resets this mock between tests. The first test counts its calls, so another test
 * that closes a panel has to come after it.
 */
const onExit = vi.fn();
/**
 * Joins `useAppear` and `AppearTransition` as a caller would. The `exitTimeout` of 0 counts as not
 * given there and becomes 200 ms.
 */
function Panel({ isOpen, disableAnimations }: { isOpen: boolean; disableAnimations?: boolean }) {
  const { shouldMount, appearProps } = useAppear({ isOpen, onExit });
  if (!shouldMount) return 'gone';
  return (
    <AppearTransition isOpen={isOpen} exitTimeout={0} disableAnimations={disableAnimations} {...appearProps}>
      {(isVisible, status) => `${isVisible} ${status}`}
    </AppearTransition>
  );
}

test('content enters at once, and stays until it has left', () => {
  const { container, render } = renderInTest(<Panel isOpen />);
  expect(container.textContent).toBe('false entering');
  // Entering ends in a timer of 0 ms, which still needs the clock to run.
  pass(0);
  expect(container.textContent).toBe('true entered');
  render(<Panel isOpen={false} />);
  expect(container.textContent).toBe('false exiting');
  // 199 ms is the last moment before the exit at 200 ms; the next step of 1 ms reaches it.
  pass(199);
  expect(onExit).not.toHaveBeenCalled();
  pass(1);
  expect(container.textContent).toBe('gone');
  expect(onExit).toHaveBeenCalledOnce();
});

test('without animations content comes and goes at once', () => {
  const { container, render } = renderInTest(<Panel isOpen disableAnimations />);
  expect(container.textContent).toBe('true entered');
  pass(0);
  render(<Panel isOpen={false} disableAnimations />);
  // The content is gone at once, but the panel learns of it only through `handleExited`, which a
  // timer of 0 ms calls. So the text is first empty and then `gone`.
  expect(container.textContent).toBe('');
  pass(0);
  expect(container.textContent).toBe('gone');
});

test('a fading element carries the classes of its phase, then goes', () => {
  const fade = (isVisible: boolean) => (
    <FadeAnimation isVisible={isVisible} enterClassName="shown">
      {({ ref, passedProps }) => <i ref={ref} {...passedProps} />}
    </FadeAnimation>
  );
  const { container, render } = renderInTest(fade(true));
  expect(container.innerHTML).toBe('<i class="c-fade__animation-container --is-visible shown"></i>');
  // `shown` belongs to the entering phase and goes away together with `--is-visible`.
  render(fade(false));
  expect(container.innerHTML).toBe('<i class="c-fade__animation-container --is-exiting"></i>');
  pass(500);
  expect(container.innerHTML).toBe('');
});

test('a slide shows both items on their way, then the new one alone', () => {
  const items = ['a', 'b'].map((id) => {
    const content: SlideContent = ({ ref, passedProps }) => (
      <div ref={ref} {...passedProps}>
        {id}
      </div>
    );
    return { id, content };
  });
  // The ids are compared as strings, so going from `a` to `b` counts as forwards.
  const slide = (id: string) => <Slide items={items} itemToShow={id} isNext={(from, to) => to > from} />;
  const { container, render } = renderInTest(slide('a'));
  // The second class is the phase, because `Slide` puts its container class first.
  const phases = () =>
    [...container.querySelectorAll('.c-slide > *')].map((item) => `${item.textContent} ${item.classList[1]}`);
  expect(phases()).toEqual(['a --is-visible']);
  render(slide('b'));
  expect(phases()).toEqual(['a --is-exiting-next', 'b --is-entering-next']);
  pass(400);
  expect(phases()).toEqual(['b --is-visible']);
  // The elements keep the order of `items`, so `a` comes first although it is the one entering.
  render(slide('a'));
  expect(phases()).toEqual(['a --is-entering-previous', 'b --is-exiting-previous']);
});
