/*
 * Renders the phone's menu from top to bottom: the person and business, the pages that aren't in
 * the bottom bar, the workspaces, the account entries and, where the settings allow it, developer
 * tools. Pages come in through the entries prop and are shown as tiles; the account's own entries
 * come from useUserMenuEntries and are shown as rows. Names are read from the Redux store. The
 * sections for pages and workspaces disappear together with their headings when they have nothing
 * to show.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { settings } from '#src/core/startup/settings.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { RowLink } from '#src/shared-ui/navigation/RowLink.tsx';
import { entryProps } from '#src/shell/frame/entryProps.ts';
import { HeaderAvatar } from '#src/shell/frame/HeaderAvatar.tsx';
import { InboxButtons } from '#src/shell/frame/InboxButtons.tsx';
import type { NavigationEntry } from '#src/shell/frame/navigationEntries.ts';
import { NavigationGuideTooltip } from '#src/shell/frame/NavigationGuideTooltip.tsx';
import { useInsightsEntry } from '#src/shell/frame/useInsightsEntry.ts';
import { __ } from '#src/shell/texts.ts';
import {
  AmplitudeTrackingToggle,
  DirectionToggle,
  ThemeToggle,
} from '#src/shell/user-menu/developerEntries.tsx';
import { UserMenuExtras } from '#src/shell/user-menu/UserMenuExtras.tsx';
import { type UserMenuEntry, useUserMenuEntries } from '#src/shell/user-menu/useUserMenuEntries.ts';
import { MobileMenuGrid } from './MobileMenuGrid.tsx';
import { IN_PHONE_BAR } from './PhoneBar.tsx';

const heading = css({ textStyle: 'header.xs.semibold', marginBlockEnd: '100' });

/**
 * The heading belongs to the section, so a caller that has no children to show must leave out the
 * whole list, as the conditions in PhoneMenu do.
 */
const MobileMenuList = ({ header, children }: { header: string; children: ReactNode }) => (
  <section>
    <h2 className={heading}>{header}</h2>
    {children}
  </section>
);

/**
 * The column has a zero minimum, so long content can't make the page wider than the screen. On
 * wider windows the page stops at 767px and is centred.
 */
const page = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  gap: '300',
  maxWidth: '[767px]',
  marginInline: 'auto',
  padding: '[16px 20px 24px]',
});
const person = css({ display: 'flex', alignItems: 'center', gap: '50' });
/**
 * Takes the space between the avatar and the buttons. A flex item doesn't shrink below its content
 * by default; the zero minimum and breaking anywhere let a long name wrap instead of pushing the
 * buttons out.
 */
const names = css({ flexGrow: 1, minWidth: '0', marginInlineStart: '100', overflowWrap: 'anywhere' });
const name = css({ textStyle: 'header.s.semibold' });
const business = css({ textStyle: 'body.s.regular', color: 'foreground.neutralFaded' });

/**
 * In pixels, for the placeholder only: it should equal the height of a rendered RowLink, or the
 * content below jumps when loading ends.
 */
const ROW_HEIGHT = 48;

/**
 * The qaType doubles as the React key, so it has to be unique within a list. Personal and general
 * entries share one list and mustn't repeat each other's.
 */
const toRow = ({ qaType, Icon, ...entry }: UserMenuEntry) => (
  <RowLink key={qaType} icon={Icon} qaType={qaType} {...entry} />
);

/** Everything that doesn't fit into a phone's bottom bar. */
export default function PhoneMenu({ entries }: { entries: readonly NavigationEntry[] }) {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const provider = useSelector(providerSelectors.getProvider);
  const { personal, workspaces, general, isFetching } = useUserMenuEntries();
  // Personal entries come before general ones. While fetching, the number known so far sets the
  // placeholder's height: 5 entries reserve 5 × 48 = 240px.
  const ownEntries = [...personal, ...general];
  // Insights isn't among the entries, so it gets a tile of its own after the others. It alone is
  // enough to show the Business section.
  const insights = useInsightsEntry();
  // Filters by the same list that PhoneBar exports, so a page of the bar isn't repeated here. The
  // order of entries is kept.
  const others = entries.filter(({ path }) => !IN_PHONE_BAR.includes(path));
  return (
    <div className={page}>
      <div className={person}>
        <HeaderAvatar size="l" />
        <div className={names}>
          <p className={name}>{fullNameOf(account)}</p>
          <p className={business}>{provider?.name}</p>
        </div>
        <Button variant="tertiary" icon={SearchIcon} isLabelHidden linkTo={GENERAL_PATHS.SEARCH}>
          {__('Search')}
        </Button>
        <InboxButtons variant="mobile" />
      </div>
      <UserMenuExtras />
      {(others.length > 0 || insights) && (
        <MobileMenuList header={__('Business')}>
          <MobileMenuGrid>
            {others.map((entry) => (
              <NavigationGuideTooltip
                key={entry.path}
                routeUrl={entry.path}
                triggerComponent={({ ref }) => <MobileMenuGrid.Item ref={ref} {...entryProps(entry)} />}
              />
            ))}
            {insights && <MobileMenuGrid.Item {...insights} />}
          </MobileMenuGrid>
        </MobileMenuList>
      )}
      {workspaces.length > 0 && (
        <MobileMenuList header={__('Your workspaces')}>{workspaces.map(toRow)}</MobileMenuList>
      )}
      <MobileMenuList header={__('Account')}>
        {isFetching ? (
          <Skeleton width="100%" height={`${ownEntries.length * ROW_HEIGHT}px`} />
        ) : (
          ownEntries.map(toRow)
        )}
      </MobileMenuList>
      {settings.HAS_DEVELOPER_MENU && (
        <MobileMenuList header={__('Developer')}>
          <Menu css={{ marginInline: '[-12px]' }}>
            <DirectionToggle isMobile />
            <ThemeToggle isMobile />
          </Menu>
          <AmplitudeTrackingToggle />
        </MobileMenuList>
      )}
    </div>
  );
}
