/*
 * Builds the frame of an account page: a column of limited width with a header and a content area.
 * `Header` and `Content` are attached to the layout component, so a page imports one name and
 * nests both inside it. `belowAccountSettings` prepares props that a page spreads into `Header`,
 * where the back address and the breadcrumbs become the way back.
 */
import type { ReactNode } from 'react';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Breadcrumbs } from '#src/design-system/breadcrumbs/Breadcrumbs.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Layout, type LayoutProps } from '#src/design-system/page-layout/Layout.tsx';
import { PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { AccountPageContainer } from './AccountPageContainer.tsx';

const WIDTHS = {
  default: css({ maxWidth: '[760px]' }),
  wide: css({ maxWidth: '[1040px]' }),
};

interface AccountPageLayoutProps extends Pick<LayoutProps, 'type' | 'children'> {
  /**
   * A key of `WIDTHS`: at most 760px by default, 1040px for `wide`.
   */
  wizardWidth?: keyof typeof WIDTHS;
}

/** An account page: `Header`, then `Content`. */
export const AccountPageLayout = ({
  type = 'singleWithTitle',
  wizardWidth = 'default',
  children,
}: AccountPageLayoutProps) => (
  <AccountPageContainer>
    <Layout type={type} direction="vertical" rowGap="m" className={WIDTHS[wizardWidth]}>
      {children}
    </Layout>
  </AccountPageContainer>
);

interface AccountBreadcrumb {
  id: string;
  text: string;
  linkTo: string;
  isSelected?: boolean;
}

interface HeaderProps {
  title: string;
  description?: ReactNode;
  /**
   * Without it, a wide screen shows neither the back button nor the breadcrumbs. A phone still
   * shows its way back, which then leads to the account root.
   */
  navBackUrl?: string;
  /**
   * Ordered from the top page down to the current one, because a phone names its way back after
   * the last but one. The two from `belowAccountSettings` give "Account settings"; a single one
   * gives just "Back".
   */
  breadcrumbs?: readonly AccountBreadcrumb[];
  titleQaType?: string;
}

AccountPageLayout.Header = function Header({ navBackUrl, breadcrumbs, ...head }: HeaderProps) {
  const isMobile = useIsMobile();
  const goBack = () => navigateBack(navBackUrl ?? ACCOUNT_ROUTES.ROOT, { strict: true });

  // The last but one is the page above.
  const phoneTrail = <WayBack onAction={goBack}>{breadcrumbs?.at(-2)?.text ?? __('Back')}</WayBack>;
  const trail = navBackUrl && (
    <Flex alignItems="baseline" gap="200">
      <WayBack onAction={goBack}>{__('Back')}</WayBack>
      {breadcrumbs && (
        <Breadcrumbs>
          {breadcrumbs.map((breadcrumb) => (
            <Breadcrumbs.Item key={breadcrumb.id} {...breadcrumb} />
          ))}
        </Breadcrumbs>
      )}
    </Flex>
  );
  return (
    <Layout.Title>
      <PageHead {...head} trail={isMobile ? phoneTrail : trail} />
    </Layout.Title>
  );
};

AccountPageLayout.Content = function Content({ children }: { children: ReactNode }) {
  return (
    <Layout.Content>
      <Flex direction="vertical" gap={{ default: '400', tablet: '300' }}>
        {children}
      </Flex>
    </Layout.Content>
  );
};

/** The title, back button and breadcrumbs for a page of the hub "Account settings". */
export const belowAccountSettings = (name: string, title: string, path: string): HeaderProps => ({
  title,
  titleQaType: `${name}-title`,
  navBackUrl: ACCOUNT_ROUTES.PERSONAL_SETTINGS,
  breadcrumbs: [
    {
      id: 'breadcrumb-personal-account',
      text: __('Account settings'),
      linkTo: ACCOUNT_ROUTES.PERSONAL_SETTINGS,
    },
    { id: `breadcrumb-${name}`, text: title, linkTo: path, isSelected: true },
  ],
});
