/*
 * Fits the heading of a settings page into the shared `PageHead`, adding the test ids and the look
 * of the breadcrumbs.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { PageHead } from '#src/shared-ui/page/PageFrame.tsx';

interface SettingsNavHeaderProps {
  /**
   * If left out, `trail` gets the empty value itself, so no empty box with a margin is left above
   * the title.
   */
  breadcrumbs?: ReactNode;
  title: ReactNode;
  description?: ReactNode;
  /** The page's buttons. */
  suffix?: ReactNode;
}

export const SettingsNavHeader = ({ breadcrumbs, title, description, suffix }: SettingsNavHeaderProps) => (
  <PageHead
    qaType="settings-nav-header"
    titleQaType="settings-nav-header-title"
    trail={
      breadcrumbs && (
        <div
          data-qa="settings-nav-header-breadcrumbs"
          className={css({ color: 'foreground.neutralFaded', marginBlockEnd: '100' })}
        >
          {breadcrumbs}
        </div>
      )
    }
    title={title}
    description={description}
  >
    {suffix}
  </PageHead>
);
