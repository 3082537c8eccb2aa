/*
 * Turns the status of a connection into a tag, a warning for a failed one and a positive one for
 * an enabled one, with nothing for any other value.
 */
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/reports/texts.ts';
import { GTO_CONNECTION_STATUS } from './wire.ts';

/** Shows nothing for a location that isn't connected. */
export function GtoStatusBadge({ status }: { status: string }) {
  if (status === GTO_CONNECTION_STATUS.FAILED) return <Tag variant="warning">{__('Action required')}</Tag>;
  if (status === GTO_CONNECTION_STATUS.ENABLED) return <Tag variant="positive">{__('Active')}</Tag>;
  return null;
}
