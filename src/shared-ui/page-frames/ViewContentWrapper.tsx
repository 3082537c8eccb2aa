/*
 * Centres a page's content in a column of limited width, inside a padded box that grows. The
 * header is placed outside that column, so `width` doesn't limit it. `Column` divides the content
 * further, with the columns side by side unless `deprecatedColumn` stacks them.
 */
import type { ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { type ClassKey, classOf, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core, type CoreLayout } from '#src/shared-ui/legacy-layout/Core.tsx';

const content = classOf({ width: 'fullWidth', marginInline: 'auto', gap: '300' });
const widths = pixelTable([820, 560, 600, 680, 976], (maxWidth) => ({ maxWidth }));
// A phone is narrower than all of these widths.
const minWidths = pixelTable([680], (minWidth) => ({ tablet: { minWidth } }));

interface ViewContentWrapperProps extends Pick<CoreLayout, 'padding' | 'alignItems' | 'justifyContent'> {
  header?: ReactNode;
  width?: ClassKey;
  /**
   * Only 680 has an entry, and it applies from the tablet breakpoint upwards.
   */
  minWidth?: ClassKey;
  deprecatedColumn?: boolean;
  children?: ReactNode;
}

/** The column for a page's content. */
export const ViewContentWrapper = ({
  header,
  width = '820',
  minWidth,
  deprecatedColumn = false,
  padding = '24-24-24-24',
  alignItems = 'flex-start',
  ...rest
}: ViewContentWrapperProps) => (
  <Core padding={padding} grow>
    {header}
    <Core
      flex={deprecatedColumn ? 'column' : 'row'}
      alignItems={alignItems}
      className={cx(content, entryFor(widths, width), entryFor(minWidths, minWidth))}
      {...rest}
    />
  </Core>
);
ViewContentWrapper.displayName = 'ViewContentWrapper';

const wide = classOf({ width: 'fullWidth', minWidth: '0' });
/**
 * The smaller limit wins: 40% of 600 px gives 240 px, while in 820 px the cap of 280 px applies.
 * Without shrinking, the column keeps its width beside a wide one.
 */
const slim = classOf({ maxWidth: '[min(280px, 40%)]', flexShrink: 0 });
/**
 * Sticking needs free space below the column. The wrapper's default `flex-start` provides it,
 * whereas a stretched column would already fill the row's height.
 */
const staying = classOf({ position: 'sticky', top: '300' });

const Column = ({
  narrow,
  sticky,
  children,
}: {
  narrow?: boolean;
  sticky?: boolean;
  children?: ReactNode;
}) => (
  <Grid columnCount={1} rowGap={24} className={cx(wide, narrow && slim, sticky && staying)}>
    {children}
  </Grid>
);
Column.displayName = 'Quorvel.ViewContentWrapper.Column';
ViewContentWrapper.Column = Column;
