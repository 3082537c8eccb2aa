import type { ReactNode } from 'react';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { giftIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface NothingOnSaleProps {
  header: string;
  description?: ReactNode;
  illustration?: typeof giftIllustration;
}

export const NothingOnSale = ({ illustration = giftIllustration, ...texts }: NothingOnSaleProps) => (
  <EmptyState
    {...texts}
    withBorder={!useIsMobile()}
    topSlot={<Image src={illustration} alt="" ratio="1x1" css={{ width: '1200' }} />}
  />
);
