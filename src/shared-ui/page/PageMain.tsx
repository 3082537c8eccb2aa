import type { ComponentProps } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

const untilPageHasOne = css({ '&:has(~ * h1)': { display: 'none' } });

/**
 * The page's place in the window. Until the page has a heading of its own, screen readers find this one. Its empty
 * `data-title` keeps it out of the browser tab and the announcements.
 */
export const PageMain = ({
  name = 'Quorvel',
  children,
  ...rest
}: ComponentProps<'main'> & { name?: string }) => (
  <main {...rest}>
    <VisuallyHidden as="h1" className={untilPageHasOne} data-title="">
      {name}
    </VisuallyHidden>
    {children}
  </main>
);
