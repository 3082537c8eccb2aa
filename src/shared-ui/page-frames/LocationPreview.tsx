/*
 * A row with a location's picture, its name above its address, and an optional link at the end.
 * The row is built first and then returned either bare or inside a card, so both forms have the
 * same content.
 */
import type { ReactNode } from 'react';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { LegacyAvatar } from '#src/shared-ui/legacy-basics/LegacyAvatar.tsx';
import { LegacyIcon } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import type { LegacyPaddingSpec } from '#src/shared-ui/legacy-layout/paddingClassNames.ts';

interface LocationPreviewProps {
  url?: string | null;
  name?: string;
  address?: string;
  /**
   * Naming an icon switches off the default map pin; an empty string counts as no name.
   */
  icon?: string;
  iconComponent?: DesignIconComponent;
  iconSize?: string;
  /** Shown at the end of the row. */
  link?: ReactNode;
  isCard?: boolean;
  /**
   * Like `padding`, this has an effect only together with `isCard`.
   */
  shadow?: boolean;
  padding?: LegacyPaddingSpec;
  /**
   * Hides the visible texts only; the picture's alternative text still contains both.
   */
  hideNameAndAddress?: boolean;
  isLoadingImage?: boolean;
  qaType?: string;
}

/**
 * The default of `iconComponent` reads `icon`, so `icon` has to stay before it in this list.
 */
export function LocationPreview({
  url,
  name = '',
  address = '',
  icon,
  iconComponent = icon ? undefined : MapPinIcon,
  iconSize = '40',
  link,
  isCard = false,
  shadow = true,
  padding = '16-16-16-16',
  hideNameAndAddress = false,
  isLoadingImage = false,
  qaType,
}: LocationPreviewProps) {
  // The empty defaults of name and address keep the word "undefined" out of the alternative text.
  // The link's box may not shrink, so a long name or address gives way instead. `qaType` marks
  // this row even when a card surrounds it.
  const row = (
    <Core flex="row" alignItems="center" space="16" qaType={qaType}>
      <LegacyAvatar
        size="64"
        shape="round-square"
        url={url}
        alt={`${name} ${address}`}
        isLoading={isLoadingImage}
        qaType="location-preview-avatar"
        icon={<LegacyIcon name={icon} iconComponent={iconComponent} size={iconSize} color="blue-600" />}
      />
      {!hideNameAndAddress && (
        <Item.Content>
          <LegacyText type="typeface-title-17" color="grey-dark-600" ellipsis qaType="location-preview-name">
            {name}
          </LegacyText>
          <LegacyText
            type="typeface-caption-15"
            color="grey-dark-400"
            clamp={2}
            qaType="location-preview-address"
          >
            {address}
          </LegacyText>
        </Item.Content>
      )}
      {link && <Core shrink={false}>{link}</Core>}
    </Core>
  );
  if (!isCard) return row;
  return (
    <Card border roundedCorners shadow={shadow}>
      <Card.Section padding={padding}>{row}</Card.Section>
    </Card>
  );
}
