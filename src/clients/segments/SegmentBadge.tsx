/*
 * Shows a segment's name as a coloured tag, and makes it pressable when an action is given.
 */
import { pressableBadge } from '#src/clients/shared/clientLayout.ts';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { segmentBadgeColor } from './segmentBadges.ts';

interface SegmentBadgeProps {
  name: string | null;
  color: string | null;
  onAction?: () => unknown;
}

export function SegmentBadge({ name, color, onAction }: SegmentBadgeProps) {
  const tag = <Tag variant={segmentBadgeColor(color)}>{name}</Tag>;
  // Without an action the plain tag is returned, so it isn't announced as a button that opens a
  // dialog.
  if (!onAction) return tag;
  return (
    <ButtonBehaviour className={pressableBadge} aria-haspopup="dialog" onAction={onAction}>
      {tag}
    </ButtonBehaviour>
  );
}
