import { createContext } from 'react';

export type AvatarGroupSize = 'xs' | 's' | 'm' | 'l' | 'xl' | '2xl';

export interface AvatarGroupSettings {
  size?: AvatarGroupSize;
  isTooltipDisabled?: boolean;
  /** The avatar under the pointer stays behind its neighbour. */
  disableElevation?: boolean;
  /** The ground on which the group lies: the ring round each avatar has its colour. */
  borderColor?: 'page' | 'base' | 'elevated';
}

export const AvatarGroupContext = createContext<AvatarGroupSettings>({
  isTooltipDisabled: false,
  disableElevation: false,
});
AvatarGroupContext.displayName = 'Quorvel.DesignSystem.AvatarGroupContext';
