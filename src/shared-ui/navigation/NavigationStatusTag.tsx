/*
 * Turns a status key into a coloured, translated tag, with one table supplying the text, the
 * colour and the set of keys that the component accepts.
 */
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/shared-ui/texts.ts';

/**
 * The texts are functions, so that they are translated at render and not once when the module
 * loads.
 */
export const NAVIGATION_STATUS_TAGS = {
  active: { text: () => __('Enabled'), color: 'positive' },
  inactive: { text: () => __('Disabled'), color: 'danger' },
  pending: { text: () => __('Pending'), color: 'warning' },
  eligible: { text: () => __('Eligible'), color: 'positive' },
  'not eligible': { text: () => __('Not eligible'), color: 'danger' },
} as const;

/** The status of the feature behind a navigation entry. */
export function NavigationStatusTag({ status }: { status: keyof typeof NAVIGATION_STATUS_TAGS }) {
  const { text, color } = NAVIGATION_STATUS_TAGS[status];
  return (
    <Tag variant={color} css={{ alignSelf: 'start' }}>
      {text()}
    </Tag>
  );
}
