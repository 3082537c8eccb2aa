/*
 * Puts the area's navigation beside the page, with both inside the provider so that they can share
 * its home data.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { ReportsHomeDataProvider } from '#src/reports/home/ReportsHomeData.tsx';
import { ReportsHomeNavigation } from '#src/reports/home/ReportsHomeNavigation.tsx';

/**
 * The zero minimum lets the frame shrink below its content's height; narrow windows stack the
 * navigation above the page.
 */
const frame = css({
  display: 'flex',
  flexGrow: 1,
  minHeight: '0',
  '@media (width < 1280px)': { flexDirection: 'column' },
});

/** A page of the area beside its groups and folders. */
export const ReportsSidebarLayout = ({ children }: { children: ReactNode }) => (
  <ReportsHomeDataProvider>
    <div className={frame}>
      <ReportsHomeNavigation />
      {children}
    </div>
  </ReportsHomeDataProvider>
);
