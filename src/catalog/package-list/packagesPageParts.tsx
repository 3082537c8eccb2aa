/*
 * Provides the frame, header and placeholder states from which the packages page is put together.
 * The parts hold no data of their own: what they show depends on their props, the texts and, for
 * the header and skeleton, on whether the screen is a mobile one.
 */
import { __, html__ } from '#src/catalog/texts.ts';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import type { ReactNode } from 'react';
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

export const PackagesPageShell = ({ children }: { children: ReactNode }) => (
  <PageFrame maxWidth={1200}>{children}</PageFrame>
);

/**
 * Removes the default border of an `hr` and draws a single line at its top.
 */
const divider = css({ border: 'none', borderBlockStart: '1px solid var(--color-border-neutral-faded)' });

/** `children` are the page's actions. */
export function PackagesPageHeader({
  showDivider = true,
  children,
}: {
  showDivider?: boolean;
  children?: ReactNode;
}) {
  const isMobile = useIsMobile();
  // The link can be missing, in which case the description is shown without "Learn more".
  const help = HELP_CENTER_LINKS.PACKAGES;
  return (
    <>
      <PageHead
        title={__('Packages')}
        description={
          help
            ? html__('Create and manage your packages. <a>Learn more</a>', null, linkTag(help))
            : __('Create and manage your packages.')
        }
      >
        {children}
      </PageHead>
      {showDivider && !isMobile && <hr className={divider} />}
    </>
  );
}

const dashed = css({
  padding: '200',
  border: '1px dashed var(--color-border-neutral)',
  borderRadius: '[8px]',
  textAlign: 'center',
});

/**
 * "No active packages" tells the user that the category isn't really empty, as it still has
 * archived ones.
 */
export const EmptyPackageCategoryCard = ({ hasArchivedPackages = false }) => (
  <div className={dashed}>
    <Text color="neutralFaded">{hasArchivedPackages ? __('No active packages') : __('No packages')}</Text>
  </div>
);

/**
 * The result of `onRetry` is dropped, so the button doesn't wait for a promise it may return.
 */
export const PackagesErrorState = ({ onRetry }: { onRetry: () => unknown }) => (
  <EmptyState
    about="failed"
    pictureName={__('Error')}
    header={__('Something went wrong!')}
    description={__('Please try again or contact support.')}
    action={{ text: __('Try again'), onAction: () => void onRetry() }}
  />
);

/**
 * The place serves as key, which is enough because the bars are alike and never change order.
 * Their height depends on the screen: 64 on mobile, 104 otherwise.
 */
export function PackagesListSkeleton({ count = 5 }) {
  const height = useIsMobile() ? 64 : 104;
  return (
    <Flex direction="vertical" gap="100" aria-busy qaType="packages-skeleton">
      {Array.from({ length: count }, (_, place) => (
        <Skeleton key={place} height={height} />
      ))}
    </Flex>
  );
}
