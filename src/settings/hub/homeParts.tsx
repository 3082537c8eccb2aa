/*
 * Draws the blocks of the settings home and the entries in them. On a narrow screen a block is one
 * card holding a list of rows, on wider ones a grid of separate cards. The grid, the entry and its
 * skeleton each ask for the screen width themselves, so they must use the same hook to switch
 * together.
 */
import { Children, type ReactNode } from 'react';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsNarrowScreen, useIsTablet } from '#src/shared-ui/viewport/useIsMobile.ts';
import type { HomeEntry } from './homeEntries.ts';

/**
 * The line is drawn between neighbours only, so the first row has none above it.
 */
const list = css({
  textStyle: 'body.m.medium',
  '& > li + li': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});
/**
 * `minmax(0, 1fr)` keeps the columns equal even if a long word would widen one, and `1fr` rows
 * give all cards the height of the tallest. The inner grid stretches each card to fill its cell.
 */
const grid = (columns: number) =>
  css({
    display: 'grid',
    gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
    gridAutoRows: '1fr',
    gap: '300',
    '& > li': { display: 'grid' },
  });
const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '700',
  paddingInline: '200',
});
/**
 * Without `minWidth: 0` a long title couldn't shrink and would push the arrow out of the row.
 */
const grown = css({ flexGrow: 1, minWidth: '0' });
/**
 * On touch screens the links get more padding, to be easier to hit. The row gap is 0 because that
 * padding already separates the lines.
 */
const links = css({
  display: 'flex',
  flexWrap: 'wrap',
  gap: '[0 16px]',
  marginBlockStart: '100',
  '& > a': { paddingBlock: '25', '@media (pointer: coarse)': { paddingBlock: '[10px]' } },
});

export function SettingsHomeSection({
  title,
  anchor,
  children,
}: {
  /**
   * Without it the section has no heading but still carries its anchor.
   */
  title?: string;
  /**
   * Becomes the element's `id`, the target of the links in the home's bar.
   */
  anchor: string;
  children: ReactNode;
}) {
  const font = useIsAboveBreakpoint('laptop') ? 'body-l-semibold' : 'body-ml-semibold';
  return (
    <Flex as="section" id={anchor} direction="vertical" gap="150">
      {title && (
        <Text as="h2" font={font}>
          {title}
        </Text>
      )}
      <SettingsHomeGrid>{children}</SettingsHomeGrid>
    </Flex>
  );
}

/** Three columns, two on a tablet, one list on a phone. */
export function SettingsHomeGrid({ children }: { children: ReactNode }) {
  const isPhone = useIsNarrowScreen();
  const columns = useIsTablet() ? 2 : 3;
  // Each direct child gets its own `li`, even a `null` one, so leave out children that aren't
  // wanted. A fragment counts as a single child.
  const cells = Children.map(children, (child) => <li>{child}</li>);
  if (!isPhone) return <ul className={grid(columns)}>{cells}</ul>;
  return (
    <Card>
      <ul className={list}>{cells}</ul>
    </Card>
  );
}

/**
 * About the height of what it stands for: a line in a row, or a whole card.
 */
export const SettingsHomeEntrySkeleton = () => <Skeleton height={useIsNarrowScreen() ? 20 : 180} />;

export function SettingsHomeEntry({ entry }: { entry: HomeEntry }) {
  const { title, description, icon: ItsIcon, path } = entry;
  // A row has room for the icon and title only. The description and the links to single pages
  // appear just on cards.
  if (useIsNarrowScreen()) {
    return (
      <BaseAnchor linkTo={path} className={row}>
        <ItsIcon size="l" />
        <span className={grown}>{title}</span>
        <ChevronRightIcon size="s" color="neutralFaded" />
      </BaseAnchor>
    );
  }
  // The label names the card by its title alone, so that its link isn't announced with the
  // description and all page names. The inner links lead straight to a page, the card itself to
  // `path`.
  return (
    <Card aria-label={title} linkTo={path}>
      <Flex direction="vertical" gap="50" padding="300">
        <ItsIcon size="xl" css={{ marginBlockEnd: '100' }} />
        <Text font="header-xs-semibold">{title}</Text>
        <Text color="neutralFaded">{description}</Text>
        {entry.links && (
          <div className={links}>
            {entry.links.map((link) => (
              <Link key={link.path} variant="quiet" text={link.name} linkTo={link.path} />
            ))}
          </div>
        )}
      </Flex>
    </Card>
  );
}
