/*
 * Lays out one step, with a head row for the title and its extras and the content below. On
 * mounting and whenever the title changes, it scrolls the drawer to the top and, if asked, moves
 * the focus to the title, so that the keyboard continues from there.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { PAGE_TITLE_FONT } from '#src/shared-ui/page/pageFonts.ts';

const head = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100', minHeight: '500' });
/**
 * The title can be focused but not operated, so it shows no focus ring.
 */
const heading = css({
  flex: '1 0 auto',
  maxWidth: 'fullWidth',
  _focusVisible: { outline: 'none', boxShadow: 'none' },
});

interface StepLayoutProps {
  title: string;
  /** Before the title, such as the way back. */
  prefix?: ReactNode;
  suffix?: ReactNode;
  /** Takes the focus, since the button that opened this step is gone. */
  takesFocus?: boolean;
  children: ReactNode;
}

export function StepLayout({ title, prefix, suffix, takesFocus = false, children }: StepLayoutProps) {
  const titleRef = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // Outside a drawer view nothing scrolls. `preventScroll` on the next line keeps the focus from
    // moving this position.
    titleRef.current?.closest('.drawer-view')?.scrollTo({ top: 0 });
    if (takesFocus) titleRef.current?.focus({ preventScroll: true });
  }, [takesFocus, title]);

  return (
    <Drawer.Section
      css={{ display: 'flex', flex: '1', flexDirection: 'column', gap: '250', paddingBlock: '[8px 32px]' }}
    >
      <div className={head}>
        {prefix}
        <div ref={titleRef} tabIndex={-1} className={heading}>
          <Text as="h2" font={PAGE_TITLE_FONT}>
            {title}
          </Text>
        </div>
        {suffix}
      </div>
      {children}
    </Drawer.Section>
  );
}
