/*
 * Turns an on or off flag into a tag with matching colour and word.
 */
import { __ } from '#src/communication/texts.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';

export const StatusBadge = ({ isEnabled }: { isEnabled: boolean }) => (
  <Tag variant={isEnabled ? 'positive' : 'disabled'}>{isEnabled ? __('Enabled') : __('Disabled')}</Tag>
);
