/*
 * Draws grey shapes in place of a page's header, list or article until the content is there.
 * `Page` puts a header shape and one body shape into `Wrapper`, which names the whole as loading.
 * The shapes themselves carry no such label, so a shape used alone needs `Wrapper` around it to be
 * announced.
 */
import type { ReactNode } from 'react';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/settings/texts.ts';

/**
 * Stands for the breadcrumbs, and is therefore hidden below the tablet width.
 */
const trail = css({ display: 'none', tablet: { display: 'block', paddingBlock: '[4px 8px]' } });
/**
 * The border belongs to a row that follows another one, so three rows have two lines and the first
 * has none at its top.
 */
const row = css({
  display: 'flex',
  flexDirection: 'column',
  justifyContent: 'center',
  gap: '100',
  height: '800',
  paddingInline: '200',
  '& + &': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});

interface SkeletonProps {
  variant: 'header' | 'list' | 'article';
  /**
   * Read by the list alone; the header and the article have a fixed shape.
   */
  itemsCount?: number;
}

/** The shape of what a page is loading. */
export function SettingsPageSkeleton({ variant, itemsCount = 3 }: SkeletonProps) {
  if (variant === 'header') {
    return (
      <Flex direction="vertical" gap="100">
        <div className={trail}>
          <Skeleton width={200} />
        </div>
        <Skeleton width={240} height={36} />
        <Skeleton width={360} />
      </Flex>
    );
  }
  if (variant === 'article') {
    return (
      <Card>
        <Flex direction="vertical" gap="200" padding="200">
          <Skeleton width={180} height={24} />
          <Skeleton />
          <Skeleton width="60%" />
        </Flex>
      </Card>
    );
  }
  // What is left is the list. The index can serve as the key because the rows are all alike and
  // never change places. A count of 0 leaves an empty card.
  return (
    <Card>
      {Array.from({ length: itemsCount }, (_, index) => (
        <div key={index} className={row}>
          <Skeleton width={160} />
          <Skeleton width={100} height={12} />
        </div>
      ))}
    </Card>
  );
}

// An `output` element is a live region with the role "status", so screen readers can tell that the
// page is loading without the focus moving there.
SettingsPageSkeleton.Wrapper = function Wrapper({ children }: { children: ReactNode }) {
  return (
    <Flex
      as="output"
      aria-label={__('Loading')}
      qaType="settings-page-skeleton"
      direction="vertical"
      gap="250"
    >
      {children}
    </Flex>
  );
};

/** A whole page: the header, and a list or an article. */
SettingsPageSkeleton.Page = function Page({ variant = 'list', itemsCount }: Partial<SkeletonProps>) {
  // An `itemsCount` that was left out is passed on as undefined, and the default of 3 above still
  // applies.
  return (
    <SettingsPageSkeleton.Wrapper>
      <SettingsPageSkeleton variant="header" />
      <SettingsPageSkeleton variant={variant} itemsCount={itemsCount} />
    </SettingsPageSkeleton.Wrapper>
  );
};
