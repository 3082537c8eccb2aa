/*
 * Draws the navigation of a settings section: a title, groups of links and, if there are any,
 * shortcuts. Styles adapt the same markup to the screen, from full-width rows with dividing lines
 * to a narrow side column that scrolls by itself. Whatever styles alone can't change, such as the
 * heading's level and the chevrons, depends on `useIsMobile`. The caller decides which entries
 * appear and which path is current.
 */
import { ArrowUpRightIcon } from '#src/design-icons/ArrowUpRightIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/settings/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const LINE = '1px solid var(--color-border-neutral-faded)';

const column = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '150',
  tablet: {
    flex: 'none',
    width: '[200px]',
    padding: '[24px 12px]',
    borderInlineEnd: LINE,
    overflowY: 'auto',
  },
  laptop: { width: '[240px]' },
});
/**
 * The same inline padding as the links have from tablet width on, so headings and link texts start
 * on one line.
 */
const HEADING = { tablet: { paddingInline: '150' } } as const;
/**
 * The `tablet` key replaces the one from `HEADING` as a whole, so its padding has to be spread in
 * again.
 */
const TITLE = { paddingBlockStart: '75', tablet: { ...HEADING.tablet, paddingBlockStart: '0' } } as const;
/**
 * Rows are divided by lines on small screens and become rounded, highlighted items from tablet
 * width on. The current page is styled through `aria-current`, so what is seen and what a screen
 * reader announces can't drift apart.
 */
const link = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '100',
  minHeight: '700',
  paddingBlock: '100',
  borderBlockEnd: LINE,
  textStyle: 'body.m.regular',
  overflowWrap: 'anywhere',
  hyphens: 'auto',
  tablet: {
    minHeight: '500',
    paddingInline: '150',
    borderBlockEnd: 'none',
    borderRadius: 'm',
    textStyle: 'body.s.regular',
    _hover: { background: 'background.transparentHover' },
    '&[aria-current=page]': {
      background: 'background.accentFaded',
      color: 'foreground.accent',
      fontWeight: 600,
    },
  },
});

/**
 * Without the minimum width of 0, a long name beside an icon would refuse to shrink and push the
 * badge out of the row.
 */
const named = css({ display: 'flex', alignItems: 'center', gap: '100', minWidth: '0' });

export const NewBadge = () => <Badge value={__('New')} emphasis="low" />;

interface Entry {
  path: string;
  name: string;
  isNew?: boolean;
  icon?: DesignIconComponent;
}

/**
 * `SectionNavigation` takes plain entries and doesn't read `hasPermission`, so shortcuts must be
 * filtered by it before they are passed in.
 */
export interface SettingsShortcut extends Entry {
  hasPermission: boolean;
}

interface SectionNavigationProps {
  title: string;
  /**
   * A group is keyed by the path of its first entry, so no two groups may begin with the same
   * path.
   */
  groups: readonly (readonly Entry[])[];
  /**
   * Compared exactly: with "/a/b" as the current path, an entry for "/a" is not marked.
   */
  currentPath?: string;
  shortcuts: readonly Entry[];
}

/**
 * Shortcuts show just a name and an arrow. Their `icon` and `isNew` are ignored, and they are not
 * marked as current even if their path matches.
 */
export function SectionNavigation({ title, groups, currentPath, shortcuts }: SectionNavigationProps) {
  const isMobile = useIsMobile();
  return (
    <nav className={column} aria-label={title}>
      <Text
        as={isMobile ? 'h1' : 'h2'}
        font={isMobile ? 'header-s-semibold' : 'header-xs-semibold'}
        css={TITLE}
      >
        {title}
      </Text>
      {groups.map((entries) => (
        <ul key={entries[0]?.path}>
          {entries.map(({ path, name, isNew, icon: Icon }) => (
            <li key={path}>
              <BaseAnchor
                linkTo={path}
                className={link}
                aria-current={path === currentPath ? 'page' : undefined}
              >
                {Icon ? (
                  <span className={named}>
                    <Icon size="s" />
                    {name}
                  </span>
                ) : (
                  name
                )}
                {isNew && <NewBadge />}
                {isMobile && <ChevronRightIcon size="s" color="neutralFaded" />}
              </BaseAnchor>
            </li>
          ))}
        </ul>
      ))}
      {shortcuts.length > 0 && (
        <div>
          <Text
            font="body-xs-medium"
            color="neutralFaded"
            mb="50"
            css={{ ...HEADING, marginBlockStart: '150' }}
          >
            {__('Shortcuts')}
          </Text>
          <ul aria-label={__('Shortcuts')}>
            {shortcuts.map(({ path, name }) => (
              <li key={path}>
                <BaseAnchor linkTo={path} className={link}>
                  {name}
                  <ArrowUpRightIcon size="s" color="neutralFaded" />
                </BaseAnchor>
              </li>
            ))}
          </ul>
        </div>
      )}
    </nav>
  );
}
