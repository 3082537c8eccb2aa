/*
 * Skips re-rendering an icon button while its props are shallowly equal.
 */
import { memo } from 'react';
import { LegacyIconButton, type LegacyIconButtonProps } from './LegacyIconButton.tsx';

export const PureIconButton = memo<Omit<LegacyIconButtonProps, 'name'>>(LegacyIconButton);
