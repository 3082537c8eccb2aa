import { bindTranslationDomain } from '#src/localisation/texts/bindTranslationDomain.ts';

export const { dgettext: __, dngettext: n__ } = bindTranslationDomain('navigation_default');

/** The name of an icon with a badge. */
export const labelWithCount = (label: string, count?: number) =>
  count ? n__('%{label}, %{count} new', '%{label}, %{count} new', count, { label }) : label;
