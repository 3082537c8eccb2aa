import { Tag } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/settings/texts.ts';

/** For a location that the person can’t open. */
export const NoAccessTag = () => <Tag>{__('No access')}</Tag>;
