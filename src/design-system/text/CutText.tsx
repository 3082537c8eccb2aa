import type { ComponentProps } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { CUT_LINE } from './cutLine.ts';
import { keepLastDigits } from './keepLastDigits.tsx';

const look = css({
  display: 'inline-block',
  ...CUT_LINE,
  maxWidth: 'fullWidth',
  textDecoration: 'inherit',
});

/**
 * A name, address or number in a line of any direction. Without enough room, it loses its end, never its beginning or
 * a card's last digits.
 */
export const CutText = ({ children, ...rest }: Omit<ComponentProps<'bdi'>, 'className'>) => (
  <bdi className={look} {...rest}>
    {keepLastDigits(children)}
  </bdi>
);
