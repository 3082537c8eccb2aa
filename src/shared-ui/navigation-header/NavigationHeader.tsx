import { type ReactNode, use, useCallback } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { NavigationHeader as Band } from '#src/design-system/header-flow/NavigationHeader.tsx';
import { useIsPhoneLayout } from '#src/shared-ui/viewport/useIsPhoneLayout.ts';
import { HeaderPortalRefsContext, type HeaderPosition } from './HeaderPortalRefs.tsx';

const slot = css({ display: 'flex', alignItems: 'center', gap: '50', '&:empty': { display: 'none' } });

/** The place into which `HeaderActionPortal` moves a page's action. */
function Slot({ position }: { position: HeaderPosition }) {
  const { setRefs } = use(HeaderPortalRefsContext);
  const announce = useCallback(
    (element: HTMLDivElement) => {
      const name = `${position}Ref` as const;
      setRefs?.((refs) => ({ ...refs, [name]: element }));
      // The next page's header may already have replaced this one.
      return () => setRefs?.((refs) => (refs[name] === element ? { ...refs, [name]: null } : refs));
    },
    [position, setRefs],
  );
  return <div ref={announce} className={slot} data-qa={`header-slot-${position}`} />;
}

interface NavigationHeaderProps {
  title?: ReactNode;
  /** On phones, adds a line between header and page. */
  withoutBorder?: boolean;
  /** On phones, shown before the title: the back button. */
  mobileLeftContent?: ReactNode;
  /** The page's buttons, shown at the end. */
  children?: ReactNode;
}

/** The header of a page. */
export function NavigationHeader({
  title,
  withoutBorder,
  mobileLeftContent,
  children,
}: NavigationHeaderProps) {
  const isMobile = useIsPhoneLayout();
  return (
    <Band withoutBorder={withoutBorder}>
      {isMobile && mobileLeftContent}
      {isMobile && <Slot position="left" />}
      {isMobile && <Slot position="leftMiddle" />}
      <Band.Content>{title && <Band.TitleText>{title}</Band.TitleText>}</Band.Content>
      {isMobile && <Slot position="middle" />}
      {isMobile && <Slot position="rightMiddle" />}
      {children}
      {isMobile && <Slot position="right" />}
    </Band>
  );
}
