import { css, type StyleObject } from '#src/design-system/foundations/css.ts';

/** For the `ref` of a bar that stays in its view: tells the other parts how much of the view it covers. */
const publishHeight = (name: string) => (bar: HTMLElement | null) => {
  if (!bar) return undefined;
  const observer = new ResizeObserver(() =>
    bar.parentElement?.style.setProperty(name, `${bar.offsetHeight}px`),
  );
  observer.observe(bar);
  return () => observer.disconnect();
};

export const publishHeaderHeight = publishHeight('--drawer-header-height');
export const publishFooterHeight = publishHeight('--drawer-footer-height');

/** For a mark that counts as out of view once the header covers it. */
export const belowHeader = css({ transform: 'translateY(calc(-1 * var(--drawer-header-height, 0px)))' });

/** Keeps a focused element clear of both bars, including the error line below an invalid field. */
export const focusBetweenBars: StyleObject = {
  '& :is(a, button, input, select, textarea, [tabindex])': {
    scrollMarginBlock: '[var(--drawer-header-height, 0px) calc(var(--drawer-footer-height, 0px) + 40px)]',
  },
};

/** At 400 % zoom, fixed bars would leave hardly any room for the content, so they scroll with it. */
export const scrollsAlongWhenLow: StyleObject = { '@media (max-height: 20rem)': { position: 'static' } };
