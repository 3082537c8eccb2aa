/*
 * Wraps its children in the page's main element, a column at least as high as the currently
 * visible part of the window.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { PageMain } from '#src/shared-ui/page/PageMain.tsx';

const place = css({ display: 'flex', flexDirection: 'column', minHeight: '[100dvh]' });

/** For pages without the frame. */
export const WholeWindow = ({ children }: { children: ReactNode }) => (
  <PageMain className={place}>{children}</PageMain>
);
