/*
 * Turns the published state into a positive tag or a plain one.
 */
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/marketing/texts.ts';

export const ProfileStatusTag = ({ isPublished }: { isPublished: boolean }) =>
  isPublished ? <Tag variant="positive">{__('Online')}</Tag> : <Tag>{__('Offline')}</Tag>;
