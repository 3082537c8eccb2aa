/*
 * Draws a receptionist's picture as a headset on a gradient disc, and offers the pictures as a
 * single choice. The picker walks `RECEPTIONIST_AVATARS`, and `avatarGradient` takes the colours
 * from an avatar's position in that same list, so reordering the list recolours the pictures.
 */
import { __ } from '#src/communication/texts.ts';
import { RECEPTIONIST_AVATARS } from '#src/communication/wire.ts';
import { HeadsetIcon } from '#src/design-icons/HeadsetIcon.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { avatarGradient } from './voiceGradients.ts';

/**
 * `flex: none` keeps the disc from being squeezed into an oval where a flex row runs short of
 * space.
 */
const disc = css({
  flex: 'none',
  display: 'grid',
  placeItems: 'center',
  borderRadius: 'rounded',
  color: '[light-dark(#1d1d1f, #ffffff)]',
});

/** A receptionist's picture. Its name stands beside it. */
export const AgentAvatar = ({ avatar, size = 48 }: { avatar: string; size?: number }) => (
  <span className={disc} style={{ width: size, height: size, background: avatarGradient(avatar) }}>
    <HeadsetIcon size={size < 40 ? 's' : 'l'} />
  </span>
);

/**
 * The `Record` type demands a name for each avatar in the list. The names are functions, so they
 * are translated when the picker renders and not when the module loads.
 */
const AVATAR_NAMES: Record<(typeof RECEPTIONIST_AVATARS)[number], () => string> = {
  dawn: () => __('Dawn'),
  meadow: () => __('Meadow'),
  ocean: () => __('Ocean'),
  plum: () => __('Plum'),
  amber: () => __('Amber'),
  slate: () => __('Slate'),
  coral: () => __('Coral'),
  mint: () => __('Mint'),
};

interface AvatarPickerProps {
  /**
   * A string that isn't in the list matches none of the tiles here, though `AgentAvatar` still
   * draws it, with the first gradient.
   */
  selectedAvatar: string;
  onSelect: (avatar: string) => void;
}

export const AvatarPicker = ({ selectedAvatar, onSelect }: AvatarPickerProps) => (
  <ChoiceListTile
    choiceType="single"
    label={__('Picture')}
    value={selectedAvatar}
    onChange={onSelect}
    columnCount={4}
  >
    {RECEPTIONIST_AVATARS.map((avatar) => (
      <ChoiceListTile.Item
        key={avatar}
        value={avatar}
        aria-label={AVATAR_NAMES[avatar]()}
        qaType={`avatar-option-${avatar}`}
      >
        <AgentAvatar avatar={avatar} />
      </ChoiceListTile.Item>
    ))}
  </ChoiceListTile>
);
