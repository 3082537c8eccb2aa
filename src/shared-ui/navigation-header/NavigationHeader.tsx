import type { ReactNode } from 'react';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const look = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  flexShrink: 0,
  minHeight: '[56px]',
  paddingInline: '[16px 8px]',
  background: 'background.page',
  tablet: { minHeight: '0', padding: '[24px 32px 0]' },
});
const line = css({
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
  tablet: { borderBlockEnd: 'none' },
});
const words = css({ flexGrow: 1, minWidth: '0' });

interface NavigationHeaderProps {
  title?: ReactNode;
  /** On phones a line parts the header from the page. */
  withoutBorder?: boolean;
  /** On phones before the title: the way back. */
  mobileLeftContent?: ReactNode;
  /** The page's buttons, at the end. */
  children?: ReactNode;
}

/** The head of a page. */
export function NavigationHeader({
  title,
  withoutBorder = false,
  mobileLeftContent,
  children,
}: NavigationHeaderProps) {
  const isMobile = useIsMobile();
  return (
    <header className={cx(look, !withoutBorder && line)}>
      {isMobile && mobileLeftContent}
      <div className={words}>
        {title && (
          <Text
            as="h1"
            font={isMobile ? 'header-s-semibold' : 'header-l-semibold'}
            overflow={isMobile ? 'ellipsis' : 'break'}
          >
            {title}
          </Text>
        )}
      </div>
      {children}
    </header>
  );
}
