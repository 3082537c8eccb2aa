import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { CUT_LINE } from './cutLine.ts';

/** "Mastercard *4242" or "ING Bank •••• 4300". Written from right to left, the parts would change places. */
const NUMBERED = /^([^\p{Script=Arabic}\p{Script=Hebrew}]*\S)(\s(?:\*|•+ ?)\d{4})$/u;

const line = css({
  display: 'inline-flex',
  maxWidth: 'fullWidth',
  verticalAlign: 'bottom',
  whiteSpace: 'pre',
});
const start = css({ ...CUT_LINE, whiteSpace: 'inherit' });
const end = css({ flex: 'none' });

/** For a line that is cut: cards and accounts are told apart by their last digits, so the name before them is cut. */
export function keepLastDigits(text: ReactNode): ReactNode {
  const [, name, digits] = (typeof text === 'string' && NUMBERED.exec(text)) || [];
  if (!digits) return text;
  return (
    <bdi className={line}>
      <span className={start}>{name}</span>
      <span className={end}>{digits}</span>
    </bdi>
  );
}
