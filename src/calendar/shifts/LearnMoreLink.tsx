/*
 * Renders a link to a help article and reports each click to product analytics, with a category
 * and an article name worked out from the address alone.
 */
import type { ReactNode } from 'react';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { Link } from '#src/design-system/links/Link.tsx';

/**
 * Searched in this order, and the first word found anywhere in the address wins: one with both
 * "calendar" and "team" counts as "calendar".
 */
const CATEGORIES = ['calendar', 'team', 'packages'];

export function useLearnMoreLinkTracking() {
  const { ampli, getBaseEventProps } = useProductAnalytics();
  // Without `ampli` nothing is sent. The name is whatever follows the last slash; an address that
  // ends in a slash gives an empty one, reported as the text "null".
  const handleLearnMoreLinkClicked = (url: string) =>
    ampli?.learnMoreClicked({
      ...getBaseEventProps(),
      help_center_link: url,
      knowledge_base_article_category: CATEGORIES.find((category) => url.includes(category)) ?? 'null',
      knowledge_base_article_name: url.split('/').at(-1) || 'null',
    });
  return { handleLearnMoreLinkClicked };
}

/** The link to an article in the help centre. */
export function LearnMoreLink({ url, children }: { url: string; children: ReactNode }) {
  const { handleLearnMoreLinkClicked } = useLearnMoreLinkTracking();
  return <Link text={children} linkTo={url} isExternal onAction={() => handleLearnMoreLinkClicked(url)} />;
}
