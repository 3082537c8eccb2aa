import type { ReactNode } from 'react';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Breadcrumbs } from '#src/design-system/breadcrumbs/Breadcrumbs.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Layout, type LayoutProps } from '#src/design-system/page-layout/Layout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { PAGE_TITLE_FONT } from '#src/shared-ui/page/pageFonts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { AccountPageContainer } from './AccountPageContainer.tsx';

const WIDTHS = {
  default: css({ maxWidth: '[760px]', marginInline: 'auto' }),
  wide: css({ maxWidth: '[1040px]', marginInline: 'auto' }),
};

const WAY_BACK = { variant: 'secondary', size: 's' } as const;
const WAY_BACK_ON_PHONE = { variant: 'tertiary', css: { marginInlineStart: '-200' } } as const;

interface AccountPageLayoutProps extends Pick<LayoutProps, 'type' | 'children'> {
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
  navBackUrl?: string;
  breadcrumbs?: readonly AccountBreadcrumb[];
  titleQaType?: string;
}

AccountPageLayout.Header = function Header({
  title,
  description,
  navBackUrl,
  breadcrumbs,
  titleQaType,
}: HeaderProps) {
  const isMobile = useIsMobile();
  return (
    <Layout.Title>
      {navBackUrl && (
        <Flex
          alignItems="center"
          gap="200"
          css={{ marginBlockEnd: '100', tablet: { marginBlockEnd: '200' } }}
        >
          <Button
            {...(isMobile ? WAY_BACK_ON_PHONE : WAY_BACK)}
            icon={ArrowLeftIcon}
            iconPosition="left"
            onAction={() => navigateBack(navBackUrl, { strict: true })}
          >
            {__('Back')}
          </Button>
          {breadcrumbs && !isMobile && (
            <Breadcrumbs>
              {breadcrumbs.map((breadcrumb) => (
                <Breadcrumbs.Item key={breadcrumb.id} {...breadcrumb} />
              ))}
            </Breadcrumbs>
          )}
        </Flex>
      )}
      <Text as="h1" font={PAGE_TITLE_FONT} overflow="break" qaType={titleQaType}>
        {title}
      </Text>
      {description && (
        <Text color="neutralFaded" css={{ marginBlockStart: '50' }}>
          {description}
        </Text>
      )}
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

/** The header's title, way back and breadcrumbs for a page of the hub "Account settings". */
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
