import { createContext } from 'react';
import type { StyleObject } from '#src/design-system/foundations/css.ts';

export type UpsellBannerSize = 's' | 'm' | 'l' | 'vertical';

interface UpsellBannerState {
  size: UpsellBannerSize;
  /** "loud" has white text, for dark backgrounds. */
  variant: 'loud' | 'neutral';
  isHovered: boolean;
  setIsHovered: (isHovered: boolean) => void;
  /** Title and description derive their ids from it, to name the banner's action. */
  id?: string;
}

export const UpsellBannerContext = createContext<UpsellBannerState>({
  size: 'l',
  variant: 'loud',
  isHovered: false,
  setIsHovered: () => {},
});
UpsellBannerContext.displayName = 'Quorvel.DesignSystem.UpsellBanner.Context';

/** Minimum heights: a long translation makes a banner grow. */
export const UPSELL_BANNER_TOKENS = {
  s: { wrapper: {}, gap: '300', title: 'header.xs.semibold', image: { inlineSize: '[128px]' } },
  m: {
    wrapper: { minHeight: '[216px]' },
    gap: '0',
    title: 'header.s.semibold',
    image: { inlineSize: '[216px]' },
  },
  l: {
    wrapper: { minHeight: '[256px]' },
    gap: '0',
    title: 'header.l.semibold',
    image: { inlineSize: '[456px]', blockSize: '[256px]' },
  },
  vertical: {
    wrapper: { flexDirection: 'column' },
    gap: '200',
    title: 'header.l.semibold',
    image: { maxWidth: 'none' },
  },
} as const;

export const upsellBannerPadding: Record<UpsellBannerSize, StyleObject> = {
  s: { padding: '300' },
  m: { padding: '400' },
  l: { padding: '400' },
  vertical: { padding: '400', paddingInlineEnd: '600' },
};
