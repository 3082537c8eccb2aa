import { css } from '#src/design-system/foundations/css.ts';

/** For the `ref` of a view's header: tells the parts below how much of the view it covers. */
export function publishHeaderHeight(header: HTMLElement | null) {
  if (!header) return undefined;
  const observer = new ResizeObserver(() =>
    header.parentElement?.style.setProperty('--drawer-header-height', `${header.offsetHeight}px`),
  );
  observer.observe(header);
  return () => observer.disconnect();
}

/** Of a mark that leaves the view when it disappears under the header. */
export const belowHeader = css({ transform: 'translateY(calc(-1 * var(--drawer-header-height, 0px)))' });
