/*
 * Paints a page's background and puts its content in a padded, full-width box. The box can also
 * stand alone, without the background. The box asks the device's platform whether to drop its top
 * padding, while the container asks `useIsMobile` for the colour.
 */
import type { ReactNode } from 'react';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { PageBackground } from '#src/design-system/backgrounds/PageBackground.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const box = css({
  width: 'fullWidth',
  padding: '[8px 20px 32px]',
  tablet: { padding: '[24px 32px 48px]' },
});
const flush = css({ paddingBlockStart: '0' });
const clipped = css({ overflowX: 'clip' });
const GROUND = { flexShrink: 0 } as const;

export const AccountPageBox = ({ className, children }: { className?: string; children: ReactNode }) => (
  <div className={cx(box, deviceDetails.platformDetails.isMobile() && flush, className)}>{children}</div>
);

interface AccountPageContainerProps {
  /** Uses the page's own colour instead of the faded one. */
  background?: boolean;
  /**
   * Pass false to clip content that is wider than the box.
   */
  withOverflow?: boolean;
  children: ReactNode;
}

export function AccountPageContainer({
  background,
  withOverflow = true,
  children,
}: AccountPageContainerProps) {
  // On a phone the ground is white, whatever `background` says.
  const isMobile = useIsMobile();
  return (
    <PageBackground backgroundColor={background || isMobile ? 'white' : 'faded'} css={GROUND}>
      <AccountPageBox className={cx(!withOverflow && clipped)}>{children}</AccountPageBox>
    </PageBackground>
  );
}
