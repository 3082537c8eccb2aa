import type { ReactNode } from 'react';
import { NavigationHeader as Band } from '#src/design-system/header-flow/NavigationHeader.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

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
  withoutBorder,
  mobileLeftContent,
  children,
}: NavigationHeaderProps) {
  const isMobile = useIsMobile();
  return (
    <Band withoutBorder={withoutBorder}>
      {isMobile && mobileLeftContent}
      <Band.Content>{title && <Band.TitleText>{title}</Band.TitleText>}</Band.Content>
      {children}
    </Band>
  );
}
