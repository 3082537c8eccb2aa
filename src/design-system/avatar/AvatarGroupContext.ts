import { createContext } from 'react';

export type AvatarGroupSize = 'xs' | 's' | 'm' | 'l' | 'xl' | '2xl';

export interface AvatarGroupSettings {
  size?: AvatarGroupSize;
  isTooltipDisabled?: boolean;
  /** On hover, the avatar stays behind its neighbour. */
  disableElevation?: boolean;
  /** The background behind the group: the ring around each avatar has its colour. */
  borderColor?: 'page' | 'base' | 'elevated';
}

export const AvatarGroupContext = createContext<AvatarGroupSettings>({
  isTooltipDisabled: false,
  disableElevation: false,
});
AvatarGroupContext.displayName = 'Quorvel.DesignSystem.AvatarGroupContext';
