/*
 * Lays out the settings home from a flat list of entries. It sorts them into blocks by anchor,
 * drops the empty blocks, and draws a bar of jump links above them when there is more than one.
 * The bar's links set the hash to a block's anchor, which is also the `id` of its section, and
 * `useScrollToHash` gets the room that the sticky bar takes up. Permissions must be applied
 * before, as this view shows whatever it is given.
 */
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { useScrollToHash } from '#src/core/routing/useScrollToHash.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { __ } from '#src/settings/texts.ts';
import { type HomeEntry, SETTINGS_ANCHOR, SETTINGS_HOME_ANCHORS } from './homeEntries.ts';
import { SettingsHomeEntry, SettingsHomeSection } from './homeParts.tsx';
import { SettingsNavHeader } from './SettingsNavHeader.tsx';

/**
 * In pixels, kept together because the bar's height also decides where a jump has to stop.
 */
const SETTINGS_HOME_LAYOUT = { anchorBarHeight: 68, roomUnderBar: 16, roomAtEnd: 30 } as const;
const { anchorBarHeight, roomUnderBar, roomAtEnd } = SETTINGS_HOME_LAYOUT;

/**
 * The 20px at the sides on a phone must match the bar's negative margin, or the bar ends short of
 * the screen's edge or runs past it.
 */
const page = css({
  width: 'fullWidth',
  maxWidth: '[1200px]',
  padding: `[12px 20px ${roomAtEnd}px]`,
  tablet: { padding: `[24px 32px ${roomAtEnd}px]` },
});
const bar = css({
  position: 'sticky',
  top: '0',
  zIndex: 2,
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  height: `[${anchorBarHeight}px]`,
  // On a phone up to the edges, so that a cut button shows that there are more.
  marginInline: '[-20px]',
  paddingInline: '250',
  overflowX: 'auto',
  scrollbarWidth: 'none',
  background: 'background.page',
  '& > *': { flex: 'none' },
  tablet: { marginInline: '-50', paddingInline: '50' },
});

export function SettingsHomeView({ entries }: { entries: readonly HomeEntry[] }) {
  // The links keep the current path, so a jump stays on the page wherever the view is mounted.
  const pathname = useLocationValue((location) => location.pathname);
  // 68 + 16 = 84 pixels, so that a section's title comes to rest below the bar and not under it.
  useScrollToHash({ top: anchorBarHeight + roomUnderBar });
  // The blocks follow the order of `SETTINGS_HOME_ANCHORS`, the entries within one that of the
  // list. With no blocks left, the card about missing access appears instead.
  const blocks = SETTINGS_HOME_ANCHORS.map(({ anchor, title }) => ({
    anchor,
    title: title(),
    own: entries.filter((entry) => entry.anchor === anchor),
  })).filter(({ own }) => own.length > 0);

  return (
    <div className={page}>
      <div className={css({ marginBlockEnd: blocks.length > 1 ? '50' : '250' })}>
        <SettingsNavHeader title={__('Settings')} description={__('Set up how your business works.')} />
      </div>
      {blocks.length > 1 && (
        <nav className={bar} aria-label={__('On this page')}>
          {blocks.map(({ anchor, title }) => (
            <Button key={anchor} variant="secondary" shape="pill" linkTo={`${pathname}#${anchor}`}>
              {title}
            </Button>
          ))}
        </nav>
      )}
      <Flex direction="vertical" gap="400">
        {blocks.map(({ anchor, title, own }) => (
          <SettingsHomeSection
            key={anchor}
            anchor={anchor}
            title={anchor === SETTINGS_ANCHOR ? undefined : title}
          >
            {own.map((entry) => (
              <SettingsHomeEntry key={entry.path} entry={entry} />
            ))}
          </SettingsHomeSection>
        ))}
        {blocks.length === 0 && (
          <SettingsEmptyStateCard
            about="forbidden"
            header={__('You don’t have access to any settings')}
            description={__('If you’d like access, ask the owner to update the permission settings')}
          />
        )}
      </Flex>
    </div>
  );
}
