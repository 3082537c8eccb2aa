/*
 * Lays out a catalog page: a scrolling area around a column of limited width, and a header with a
 * title, a description and buttons.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * `minWidth: 0` lets this flex child shrink below the width of its content.
 */
const scroller = css({ flexGrow: 1, minWidth: '0', overflowY: 'auto' });
const column = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '250',
  padding: '[16px 16px 32px]',
  tablet: { padding: '[24px 32px 48px]' },
});

/** A page of the catalog: one column that scrolls. */
export const CatalogPageFrame = ({
  maxWidth = 1040,
  children,
}: {
  /**
   * React reads the number as pixels, so the default is 1040px. It is an inline style because it
   * varies by page.
   */
  maxWidth?: number;
  children: ReactNode;
}) => (
  <div className={scroller}>
    <div className={column} style={{ maxWidth }}>
      {children}
    </div>
  </div>
);

interface CatalogPageHeaderProps {
  title: string;
  description?: ReactNode;
  qaType?: string;
  /** Its buttons. */
  children?: ReactNode;
}

/**
 * When the title and the buttons don't fit side by side, the buttons wrap to the next line.
 */
export const CatalogPageHeader = ({ title, description, qaType, children }: CatalogPageHeaderProps) => (
  <Flex
    as="header"
    qaType={qaType}
    gap="200"
    wrap="wrap"
    alignItems="flex-start"
    justifyContent="space-between"
  >
    <div>
      <Text as="h1" font="header-l-semibold" overflow="break">
        {title}
      </Text>
      <Text font="body-s-regular" color="neutralFaded">
        {description}
      </Text>
    </div>
    {children && <Flex gap="100">{children}</Flex>}
  </Flex>
);
