import { css, cx } from '#src/design-system/foundations/css.ts';
import type { GridProps } from '#src/design-system/layout/Grid.tsx';
import { GridLayout } from '#src/design-system/layout/GridLayout.tsx';

// Eleven gaps of 24 px leave a narrow phone nothing for the columns.
const fitting = css({ '@media (width < 24rem)': { '&&': { columnGap: '150' } } });

/** Twelve columns for bound fields, which span them by `gridColspan`. */
export const FieldsGridWrapper = ({ columnGap = 24, rowGap = 24, className, ...rest }: GridProps) => (
  <GridLayout columnGap={columnGap} rowGap={rowGap} className={cx(fitting, className)} {...rest} />
);
FieldsGridWrapper.displayName = 'Quorvel.Form.FieldsGridWrapper';
