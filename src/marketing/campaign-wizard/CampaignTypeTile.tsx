/*
 * Lays out one choice as a thumbnail icon beside a title and a description, wrapped in a
 * ChoiceListTile item. It keeps no state: the surrounding list holds the chosen value and matches
 * it against the value given here.
 */
import type { Ref } from 'react';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import type { ThumbnailColor } from '#src/design-system/thumbnail/thumbnailLooks.ts';

const line = css({
  display: 'flex',
  alignItems: 'center',
  gap: '200',
  width: 'fullWidth',
  paddingBlock: '50',
  textAlign: 'start',
});

interface CampaignTypeTileProps {
  /**
   * Has to be one of the values the surrounding list can hold, and distinct within that list.
   */
  value: string;
  title: string;
  description: string;
  icon: DesignIconComponent;
  variant?: ThumbnailColor;
  /**
   * Built from the value when left out, so "abc" gives "select-type-abc".
   */
  qaType?: string;
  /** For a guide that points at it. */
  anchorRef?: Ref<HTMLElement>;
}

/** A way to send, or a thing to say: an item of a `ChoiceListTile`. */
export const CampaignTypeTile = ({
  value,
  title,
  description,
  icon,
  variant,
  qaType = `select-type-${value}`,
  anchorRef,
}: CampaignTypeTileProps) => (
  <ChoiceListTile.Item value={value} qaType={qaType}>
    <div ref={anchorRef as Ref<HTMLDivElement>} className={line}>
      <IconThumbnail size="xl" icon={icon} variant={variant} />
      <div>
        <Text font="body-s-semibold">{title}</Text>
        <Text color="neutralFaded">{description}</Text>
      </div>
    </div>
  </ChoiceListTile.Item>
);
