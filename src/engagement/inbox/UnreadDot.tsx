import { Badge } from '#src/design-system/badges/Badge.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { __ } from '#src/engagement/texts.ts';

export const UnreadDot = ({ className }: { className?: string }) => (
  <span className={className}>
    <Badge color="accent" />
    <VisuallyHidden>{__('Unread')}</VisuallyHidden>
  </span>
);
