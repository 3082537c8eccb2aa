/*
 * Lays out the announcement about NF525 by filling the shared announcement layout with a coloured
 * badge, a drawn certification mark and a fixed purple backdrop. The caller supplies the wording,
 * the buttons and the urgency through the badge. The modal keeps no state of its own and leaves
 * closing to onClose.
 */
import type { ReactNode } from 'react';
import { ClockFilledIcon } from '#src/design-icons/ClockFilledIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { Tag, type TagProps } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/engagement/texts.ts';
import { FeatureAnnouncementLayout } from '#src/shared-ui/announcements/FeatureAnnouncementLayout.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * The image is 200px wide but shrinks with a narrower container, and its proportions are kept.
 */
const box = css({
  display: 'grid',
  placeItems: 'center',
  width: 'fullWidth',
  height: 'fullHeight',
  '& > img': { width: '[200px]', maxWidth: 'fullWidth', objectFit: 'contain' },
});

/**
 * The drawing is embedded, so it needs no request of its own. Encoding is required because the
 * colours contain '#', which would otherwise start a fragment and cut the data URL short.
 */
const MARK = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200"><circle cx="100" cy="100" r="92" fill="#fff" stroke="#6950f3" stroke-width="10"/><path d="M60 82l26 26 54-54" fill="none" stroke="#6950f3" stroke-width="14" stroke-linecap="round" stroke-linejoin="round"/><text x="100" y="152" text-anchor="middle" font-family="system-ui,sans-serif" font-weight="700" font-size="34" fill="#241b57">NF525</text></svg>',
)}`;

/**
 * The mark is an image to screen readers, so the text drawn inside it is given again as the
 * alternative text.
 */
export const Nf525CertificationIllustration = () => (
  <div className={box} data-qa="nf525-certification-illustration">
    <img src={MARK} alt={__('NF525 certification')} />
  </div>
);

interface Nf525AnnouncementModalProps {
  badgeColor: TagProps['variant'];
  badgeLabel: string;
  title: string;
  /**
   * Its presence also decides whether the tag with the expected duration is shown, since without a
   * main action there is nothing to spend the time on.
   */
  primaryButton?: ReactNode;
  secondaryButton?: ReactNode;
  qaType?: string;
  onClose: () => void;
  children?: ReactNode;
}

/** What France asks of a cash register, and how long there is for it. */
export function Nf525AnnouncementModal({
  badgeColor,
  badgeLabel,
  qaType = 'nf525-modal',
  primaryButton,
  ...layout
}: Nf525AnnouncementModalProps) {
  // On a mobile viewport no gradient position is passed, which leaves the choice to the layout;
  // elsewhere it sits at the top right.
  const isMobile = useIsMobile();
  return (
    <FeatureAnnouncementLayout
      {...layout}
      qaType={qaType}
      primaryButton={primaryButton}
      titleIcon={
        <Flex gap="100" wrap="wrap">
          <Tag variant={badgeColor}>
            <WarningIcon size="s" />
            {badgeLabel}
          </Tag>
          {primaryButton && (
            <Tag variant="neutral">
              <ClockFilledIcon size="s" />
              {__('Takes 2 minutes')}
            </Tag>
          )}
        </Flex>
      }
      modalImage={<Nf525CertificationIllustration />}
      backdropGradientVariant="purple"
      backdropGradientBrightness="subtle"
      backdropGradientPosition={isMobile ? undefined : 'top-right'}
    />
  );
}
