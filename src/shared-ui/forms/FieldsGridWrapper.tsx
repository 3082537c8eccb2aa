import { css, cx } from '#src/design-system/foundations/css.ts';
import type { GridProps } from '#src/design-system/layout/Grid.tsx';
import { GridLayout } from '#src/design-system/layout/GridLayout.tsx';

// Eleven gaps of 24 px would leave a narrow phone no room for the columns.
const fitting = css({ '@media (width < 24rem)': { '&&': { columnGap: '150' } } });

/** A grid of twelve columns for bound fields, which set their width with `gridColspan`. */
export const FieldsGridWrapper = ({ columnGap = 24, rowGap = 24, className, ...rest }: GridProps) => (
  <GridLayout columnGap={columnGap} rowGap={rowGap} className={cx(fitting, className)} {...rest} />
);
FieldsGridWrapper.displayName = 'Quorvel.Form.FieldsGridWrapper';
