/*
 * Renders each wrapped component to static markup and reads back the properties that reached the
 * inner one. `Shown` prints its properties as JSON and `propsOf` parses them again, so the tests
 * compare plain objects.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { WithUnleashFlag } from '#src/core/flags/WithUnleashFlag.tsx';
import { connectToStore } from '#src/core/store/connectToStore.tsx';
import { store } from '#src/core/store/store.ts';
import { MapProps, omitProps } from './MapProps.tsx';

/**
 * JSON leaves out functions and undefined values, so a callback that a wrapper passes down doesn't
 * show up in these comparisons.
 */
const Shown = (props: object) => JSON.stringify(props);
/**
 * React writes double quotes in text as `&quot;`, which would break the parsing. Other escapes,
 * such as `&amp;`, stay as they are, so test values should do without them.
 */
const propsOf = (content: React.ReactNode) =>
  JSON.parse(
    renderToStaticMarkup(<Provider store={store}>{content}</Provider>).replaceAll('&quot;', '"'),
  ) as object;

test('a mapped view gets only what the function makes of its properties', () => {
  const Doubled = MapProps(({ count }: { count: number }) => ({ doubled: count * 2 }))(Shown);
  const Plain = omitProps(['isHover'])(Shown);
  expect(propsOf(<Doubled count={4} />)).toEqual({ doubled: 8 });
  expect(propsOf(<Plain isHover title="Cut" />)).toEqual({ title: 'Cut' });
  expect(Doubled.displayName).toBe('MapProps(Shown)');
});

test('a connected view keeps its own properties beside those of the store', () => {
  const Connected = connectToStore((state, { id }: { id: string }) => ({ about: `${id}-${typeof state}` }))(
    Shown,
  );
  expect(propsOf(<Connected id="7" />)).toEqual({ id: '7', about: '7-object' });
});

test('a view without hooks hears of a flag', () => {
  // Static rendering is a single pass without effects, so the flag is stored first.
  localStorage.setItem('feature$$OPEN_LATE', '1');
  const View = WithUnleashFlag({ flagName: 'OPEN_LATE', propName: 'isLate' })(
    Shown as (props: { isLate: boolean; name: string }) => string,
  );
  expect(propsOf(<View name="Soho" />)).toEqual({ isLate: true, name: 'Soho' });
});
