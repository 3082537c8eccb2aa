import { n__ } from '#src/shell/texts.ts';

/** The accessible name of an icon with a badge. */
export const labelWithCount = (label: string, count?: number) =>
  count ? n__('%{label}, %{count} new', '%{label}, %{count} new', count, { label }) : label;
