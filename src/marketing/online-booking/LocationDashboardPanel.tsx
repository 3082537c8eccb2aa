/*
 * Lays out a titled section whose title also serves as its accessible name.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';

/**
 * The minimum of 0 lets the column become narrower than its content; a plain 1fr would let wide
 * content stretch the panel.
 */
const panel = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });

interface PanelProps {
  title: string;
  description?: string;
  /** At the end of the title's line. */
  suffix?: ReactNode;
  children: ReactNode;
}

export const LocationDashboardPanel = ({ title, description, suffix, children }: PanelProps) => (
  <section className={panel} aria-label={title}>
    <SettingsSectionTitle title={title} description={description} action={suffix} />
    {children}
  </section>
);
