/*
 * Checks the animation, config and locale providers by rendering small readers that print what the
 * hooks return, and comparing the text in the container. What the providers read from the page,
 * such as `matchMedia` and the root element's attributes, is set before rendering.
 */
import { act } from 'react';
import { useLocale } from 'react-aria/I18nProvider';
import { expect, test, vi } from 'vitest';
import { DSAnimationProvider, useDSAnimation } from './DSAnimationProvider.tsx';
import { DSConfigProvider, useModalConfig } from './DSConfigProvider.tsx';
import { renderInTest } from './renderInTest.tsx';

// The modal switch alone leaves other animations on, whereas the general switch and the system's
// preference each turn off both.
test.each([
  [{ all: false, modals: false, system: false }, [false, false]],
  [{ all: false, modals: true, system: false }, [false, true]],
  [{ all: true, modals: false, system: false }, [true, true]],
  [{ all: false, modals: false, system: true }, [true, true]],
])('animations switched off by %o', ({ all, modals, system }, expected) => {
  vi.stubGlobal('matchMedia', () => ({ matches: system }));
  const Reader = () => {
    const { disableAnimation, disableModalAnimation } = useDSAnimation();
    return JSON.stringify([disableAnimation(), disableModalAnimation()]);
  };
  const value = { disableAnimation: () => all, disableModalAnimation: () => modals };
  const { container } = renderInTest(
    <DSAnimationProvider value={value}>
      <Reader />
    </DSAnimationProvider>,
  );
  expect(JSON.parse(container.textContent)).toEqual(expected);
});

test('a script in the page changes how modals close', () => {
  const Reader = () => String(useModalConfig().shouldCloseOnInteractOutside);
  const { container, unmount } = renderInTest(
    <DSConfigProvider mobile={false}>
      <Reader />
    </DSConfigProvider>,
  );
  expect(container.textContent).toBe('true');
  // The property is already there because `renderInTest` renders inside `act`, which also runs the
  // effect that sets it.
  const hook =
    window.__QUORVEL_GLOBAL_CONFIG_HOOK__?.SUPER_SECRET_DO_NOT_USE_OR_YOU_WILL_BE_FIRED_EXTERNAL_DS_CONFIG;
  // `act` applies the change before the next line reads the text.
  act(() => hook?.dispatch({ type: 'modal/shouldCloseOnInteractOutside', value: false }));
  expect(container.textContent).toBe('false');
  unmount();
  expect(window.__QUORVEL_GLOBAL_CONFIG_HOOK__).toBeUndefined();
});

// A language whose usual direction matches the page's stays as it is, like "ar-SA" with rtl.
// Otherwise a script is added that turns the direction: "en-US" with rtl becomes "en-Arab-US". An
// empty language counts as "en".
test.each([
  ['ar-SA', 'rtl', 'ar-SA'],
  ['en-US', 'rtl', 'en-Arab-US'],
  ['ar-SA', 'ltr', 'ar-Latn-SA'],
  ['', 'ltr', 'en'],
])('the accessibility kit reads a page in "%s" from %s as %s', (lang, dir, locale) => {
  Object.assign(document.documentElement, { lang, dir });
  const Reader = () => JSON.stringify(useLocale());
  const { container, unmount } = renderInTest(
    <DSConfigProvider mobile={false}>
      <Reader />
    </DSConfigProvider>,
  );
  expect(JSON.parse(container.textContent)).toEqual({ locale, direction: dir });
  unmount();
});
