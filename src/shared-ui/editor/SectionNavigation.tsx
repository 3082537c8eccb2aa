/*
 * Draws one list of sections in two ways, as a vertical menu and as a rail of tabs, and supplies
 * the mark for a section with errors. Neither view keeps state: the active key comes in from the
 * parent, and a click only reports the chosen key back. The editor's form passes the same data to
 * both, and its frame shows one of them, depending on the screen width.
 */
import type { ReactNode } from 'react';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

export interface SectionNavigationProps<Key extends string> {
  sections: readonly { key: Key; title: string; badge?: ReactNode }[];
  /**
   * Should equal the key of one of the sections; otherwise no menu entry is highlighted.
   */
  activeSection: Key;
  /**
   * The menu calls this for the active entry as well. On a long page, that scrolls back to the
   * beginning of the section.
   */
  navigateToSection: (key: Key) => void;
}

const menu = css({ display: 'grid', gap: '50' });
/**
 * React writes `aria-current` as "true" or "false" on every entry, so the selector must compare
 * the value; testing for the attribute alone would highlight them all.
 */
const entry = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '100',
  minHeight: '500',
  paddingInline: '150',
  borderRadius: 'm',
  textStyle: 'body.s.medium',
  textAlign: 'start',
  cursor: 'pointer',
  _hover: { background: 'background.neutralFaded' },
  '&[aria-current=true]': { background: 'background.accentFaded', color: 'foreground.accent' },
});

/** Shown beside the form, on wide screens. */
export const SectionMenu = <Key extends string>({
  sections,
  activeSection,
  navigateToSection,
}: SectionNavigationProps<Key>) => (
  <nav aria-label={__('Sections')} className={menu}>
    {sections.map(({ key, title, badge }) => (
      <button
        key={key}
        type="button"
        className={entry}
        aria-current={key === activeSection}
        data-qa={key}
        onClick={() => navigateToSection(key)}
      >
        {title}
        {badge}
      </button>
    ))}
  </nav>
);

/** Shown above the form, on small screens. */
export const SectionTabs = <Key extends string>({
  sections,
  activeSection,
  navigateToSection,
}: SectionNavigationProps<Key>) => (
  <TabRail
    aria-label={__('Sections')}
    variant="pill"
    renderPanel="none"
    overflow={useIsMobile() ? 'none' : 'chevron'}
    selectedKey={activeSection}
    onSelectionChange={(key) => navigateToSection(key as Key)}
  >
    {sections.map(({ key, title, badge }) => (
      <TabRail.Tab key={key} qaType={key} title={title} suffix={badge} />
    ))}
  </TabRail>
);

/**
 * The badge itself has no text, so the hidden label tells screen readers what it means. Inside a
 * menu button it becomes part of the button's name, for example "Details Has errors in Details".
 */
export const SectionErrorBadge = ({ label }: { label: string }) => (
  <span>
    <Badge color="danger" emphasis="high" />
    <VisuallyHidden>{label}</VisuallyHidden>
  </span>
);
