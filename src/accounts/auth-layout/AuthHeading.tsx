import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

const heading = css({ textStyle: 'header.l.semibold', tablet: { textStyle: 'header.xl.bold' } });
const words = css({
  textStyle: 'body.m.regular',
  color: 'foreground.neutralFaded',
  marginBlockStart: '50',
  overflowWrap: 'anywhere',
  // Keeps an address or number in one piece when the line breaks.
  '& bdi': { display: 'inline-block', color: 'foreground.neutral' },
});

/** A screen's title, and a sentence about it. */
export const AuthHeading = ({ title, children }: { title: string; children?: ReactNode }) => (
  <header>
    <h1 className={heading}>{title}</h1>
    {children && <p className={words}>{children}</p>}
  </header>
);
