/*
 * Renders a tile with an avatar above a name and an optional second line. Selection, input and
 * card come from `ChoiceListTile.Item`, so it belongs inside a `ChoiceListTile`, whose
 * `choiceType` decides between radio and checkbox. An avatar and a loading placeholder of matching
 * size hang on the component for use in the `avatar` slot.
 */
import type { ReactNode } from 'react';
import { Avatar, type AvatarProps } from '#src/design-system/avatar/Avatar.tsx';
import type { AvatarSize } from '#src/design-system/avatar/avatarLook.ts';
import { Skeleton, type SkeletonProps } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { thumbnailSizing } from '#src/design-system/thumbnail/thumbnailLooks.ts';
import { ChoiceListTile, type ChoiceListTileItemProps } from './ChoiceListTile.tsx';

interface TeamMemberTileProps extends Omit<ChoiceListTileItemProps, 'children'> {
  avatar: ReactNode;
  label: ReactNode;
  description?: ReactNode;
}

/**
 * Limits the text block to the tile's width, so that a long name is cut with an ellipsis and
 * doesn't stick out.
 */
const texts = css({ maxWidth: 'fullWidth' });

/** A person among the tiles of a `ChoiceListTile`. */
export function ChoiceListTeamMemberTile({ avatar, label, description, ...rest }: TeamMemberTileProps) {
  return (
    <ChoiceListTile.Item {...rest}>
      {avatar}
      <div className={texts}>
        <Text font="body-s-semibold" align="center" overflow="ellipsis">
          {label}
        </Text>
        {description && (
          <Text font="body-xs-regular" color="neutralFaded" align="center" overflow="ellipsis">
            {description}
          </Text>
        )}
      </div>
    </ChoiceListTile.Item>
  );
}
ChoiceListTeamMemberTile.displayName = 'Quorvel.DesignSystem.ChoiceListTeamMemberTile';

/**
 * A component of its own, so that `displayName` and `Skeleton` are set on it and not on the shared
 * `Avatar`.
 */
const TileAvatar = (props: AvatarProps) => <Avatar {...props} />;
TileAvatar.displayName = 'Quorvel.DesignSystem.ChoiceListTeamMemberTile.Avatar';
ChoiceListTeamMemberTile.Avatar = TileAvatar;

function AvatarSkeleton({ size = 'm', ...rest }: SkeletonProps & { size?: AvatarSize }) {
  // The side comes from the avatar size, "m" by default. `rest` is spread after it, so an explicit
  // `width`, `height` or `shape` wins.
  const side = thumbnailSizing.backgroundSize(size);
  return <Skeleton width={side} height={side} shape="rounded" {...rest} />;
}
AvatarSkeleton.displayName = 'Quorvel.DesignSystem.ChoiceListTeamMemberTile.Avatar.Skeleton';
TileAvatar.Skeleton = AvatarSkeleton;
