/*
 * Checks small parts of the older kit against exact outcomes: class counts, transition strings,
 * step percentages, separators, and the order in which hooks give out old and new values. Pure
 * functions are called directly, components are rendered and read back from the DOM, and hooks run
 * through `callHook`, whose `again` takes the function for the next run. Where timing matters, the
 * test drives it by hand, with fake timers or a promise it resolves itself.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Image } from '#src/shared-ui/legacy-basics/Image.tsx';
import * as images from '#src/core/files/loadAndCropImage.ts';
import { loadDesignSystemIconAsset } from '#src/shared-ui/legacy-basics/loadDesignSystemIconAsset.tsx';
import { SeparatedList } from '#src/shared-ui/legacy-basics/Separator.tsx';
import { useCroppedImageUrl } from '#src/shared-ui/legacy-basics/useCroppedImageUrl.ts';
import { useStepProgress } from '#src/shared-ui/legacy-card/ProgressBar.tsx';
import { useValueChangeEffect } from '#src/shared-ui/list-table/useValueChangeEffect.ts';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { getFlexClassNames } from './getFlexClassNames.ts';
import { MEDIA_QUERIES } from './mediaQueries.ts';
import { motion } from './motion.ts';

// The last row guards against inherited keys: a plain object already has a 'constructor', so a
// bare lookup would find something. Neither that nor an unlisted basis may give a class.
test.each([
  [{}, 0],
  [{ grow: false }, 1],
  [{ flex: 'row', grow: true }, 2],
  [{ flex: 'constructor', basis: '7%' }, 0],
])('%o gives %i flex classes', (props, count) => {
  // Splitting an empty string gives one empty part, so without the filter no classes would count
  // as 1.
  expect(getFlexClassNames(props).split(' ').filter(Boolean)).toHaveLength(count);
});

test('a transition has rounded times and an entry for each property', () => {
  // 150.6 rounds to 151, and the curve is the default one because only times are passed.
  const entry = '151ms cubic-bezier(0.4, 0, 0.2, 1) 10ms';
  expect(motion.create(['opacity', 'transform'], { duration: 150.6, delay: 10 })).toBe(
    `opacity ${entry},transform ${entry}`,
  );
});

test('a step starts where the one before ended and moves to its own share', async () => {
  // Must come before the hook runs, so that the timers it sets are the ones advanced below.
  vi.useFakeTimers();
  const { result } = callHook(function useSecondOfFour() {
    return useStepProgress(1, 0, 4);
  });
  expect(result.current.percentage).toBe(25);
  await act(() => vi.advanceTimersByTimeAsync(20));
  expect(result.current.percentage).toBe(50);
  vi.useRealTimers();
});

test('an empty child gets no separator', () => {
  const { container } = renderInTest(
    <SeparatedList>
      <p>Wash</p>
      {null}
      <p>Cut</p>
    </SeparatedList>,
  );
  // A separator for the null as well would show up here as a second HR.
  expect([...container.children].map(({ tagName }) => tagName)).toEqual(['P', 'HR', 'P']);
});

test('a picture that is held back has no address to load', () => {
  const picture = renderInTest(<Image asDataSrc src="/salon.png" alt="" />).container.querySelector('img')!;
  expect([picture.getAttribute('src'), picture.dataset.src]).toEqual([null, '/salon.png']);
});

test('rows and papers without an action are no buttons, and no state reaches their elements', () => {
  // React reports unknown props on DOM elements through `console.error`, so a silent console shows
  // that no state prop got through.
  const printed = vi.spyOn(console, 'error');
  const { container } = renderInTest(
    <Item.ActionPaper padding="8-8-8-8">
      <Item.ActionRow alignItems="center">Loading</Item.ActionRow>
    </Item.ActionPaper>,
  );
  expect(container.querySelector('button, [role], [tabindex]')).toBeNull();
  expect(printed).not.toHaveBeenCalled();
});

test.each([
  ['process-completed', true],
  ['icons-design-system/account-merge/more', true],
  ['other/account-merge', false],
])('the drawing %s is found: %s', (name, isFound) => {
  expect(Boolean(loadDesignSystemIconAsset(name))).toBe(isFound);
});

// The widths sit in pairs on both sides of a boundary, such as 359 and 360, where a gap or an
// overlap would show.
test.each([320, 359, 360, 543, 544, 767, 768, 1023, 1024, 1600])('one range holds a width of %i', (width) => {
  const { XXSmall, XSmall, Small, Medium, LargeMin } = MEDIA_QUERIES;
  const holding = [XXSmall, XSmall, Small, Medium, LargeMin].filter(
    (range: { minWidth?: number; maxWidth?: number }) =>
      width >= (range.minWidth ?? 0) && width <= (range.maxWidth ?? Infinity),
  );
  expect(holding).toHaveLength(1);
});

test('a value is told after the one from before it, which is told once', () => {
  const told: string[] = [];
  const follow = (value: string) => () =>
    useValueChangeEffect(
      value,
      'stored',
      (initial) => told.push(`first ${initial}`),
      (next) => told.push(next),
    );
  const { again } = callHook(follow('a'));
  // 'a' is passed twice but told once, since the second run brings no change.
  for (const value of ['a', 'b']) again(follow(value));
  expect(told).toEqual(['first stored', 'a', 'b']);
});

test('the picture from before stays until its successor is cropped; without a crop it comes as it is', async () => {
  // Resolved by hand, so the hook can be looked at while the crop is still pending.
  const { promise, resolve } = Promise.withResolvers<string>();
  vi.spyOn(images, 'loadAndCropImage').mockReturnValue(promise);
  const show = (mediumUrl: string, shouldCrop: boolean) => () =>
    useCroppedImageUrl({ mediumUrl, shouldCrop });
  const { result, again } = callHook(show('/a.png', false));
  again(show('/b.png', true));
  expect(result.current).toBe('/a.png');
  await act(async () => resolve('data:b'));
  expect(result.current).toBe('data:b');
});
