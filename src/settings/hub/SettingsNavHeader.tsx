import type { ReactNode } from 'react';
import { NavigationHeader } from '#src/design-system/header-flow/NavigationHeader.tsx';
import { PAGE_TITLE_FONT } from '#src/shared-ui/page/pageFonts.ts';

const FLUSH = {
  padding: '0',
  minHeight: '500',
  alignItems: 'center',
  flexWrap: 'wrap',
  tablet: { padding: '0', alignItems: 'flex-end' },
} as const;

interface SettingsNavHeaderProps {
  breadcrumbs?: ReactNode;
  title: ReactNode;
  suffix?: ReactNode;
}

export const SettingsNavHeader = ({ breadcrumbs, title, suffix }: SettingsNavHeaderProps) => (
  <NavigationHeader withoutBorder qaType="settings-nav-header" css={FLUSH}>
    <NavigationHeader.Content css={{ flex: '1 1 auto' }}>
      {breadcrumbs && (
        <NavigationHeader.Breadcrumbs
          qaType="settings-nav-header-breadcrumbs"
          css={{ marginBlockEnd: '150' }}
        >
          {breadcrumbs}
        </NavigationHeader.Breadcrumbs>
      )}
      <NavigationHeader.Title qaType="settings-nav-header-title">
        <NavigationHeader.TitleText font={PAGE_TITLE_FONT} overflow="break">
          {title}
        </NavigationHeader.TitleText>
      </NavigationHeader.Title>
    </NavigationHeader.Content>
    {suffix && <NavigationHeader.Suffix>{suffix}</NavigationHeader.Suffix>}
  </NavigationHeader>
);
