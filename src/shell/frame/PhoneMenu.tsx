/*
 * Draws the menu page of a phone: the person with their business and notifications, then tiles for
 * pages, then the account's links. The pages come from the same kind of entry list as the bar's,
 * less the paths in `IN_PHONE_BAR`. Names are read from the store and the support address from the
 * current location, while signing out runs an action instead of following a link.
 */
import { useSelector } from 'react-redux';
import { WORKSPACES_PATH } from '#src/accounts/access/routeTable.ts';
import { signOut } from '#src/accounts/session/session.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { supportDrawerUrl } from '#src/core/paths/engagementPaths.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { LifebuoyIcon } from '#src/design-icons/LifebuoyIcon.tsx';
import { SignOutIcon } from '#src/design-icons/SignOutIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { HeaderAvatar } from './HeaderAvatar.tsx';
import { IN_PHONE_BAR, type NavigationEntry } from './navigationEntries.ts';
import { NotificationsButton } from './NotificationsButton.tsx';
import { RowLink } from './RowLink.tsx';
import { __ } from './texts.ts';

const page = css({ display: 'grid', gap: '300', padding: '[16px 20px 24px]' });
const person = css({ display: 'flex', alignItems: 'center', gap: '150' });
/**
 * With `minWidth` at zero and breaks allowed anywhere, a long name wraps instead of pushing the
 * notifications button out of the row.
 */
const names = css({ flexGrow: 1, minWidth: '0', overflowWrap: 'anywhere' });
const name = css({ textStyle: 'header.s.semibold' });
const business = css({ textStyle: 'body.s.regular', color: 'foreground.neutralFaded' });
const heading = css({ textStyle: 'header.xs.semibold', marginBlockEnd: '150' });
const tiles = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(2, minmax(0, 1fr))]',
  gap: '150',
  smalltablet: { gridTemplateColumns: '[repeat(3, minmax(0, 1fr))]' },
});
/**
 * Tiles in a row are as tall as the tallest one; `alignContent` keeps the icon and label of a
 * shorter tile at the top.
 */
const tile = css({
  display: 'grid',
  alignContent: 'start',
  gap: '100',
  padding: '200',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  textStyle: 'body.m.medium',
  overflowWrap: 'anywhere',
  _active: { background: 'background.pageActive' },
});

/** Everything that a phone's bar has no room for. */
export function PhoneMenu({ entries }: { entries: readonly NavigationEntry[] }) {
  // The profile and the provider may both be missing, in which case the optional chaining leaves
  // the names blank and the rest of the page still works.
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const provider = useSelector(providerSelectors.getProvider);
  const location = useRouterLocation();
  // Of five entries with three in the bar, two become tiles; with none left, the whole section and
  // its heading are dropped. A path added to `IN_PHONE_BAR` disappears from here, so `PhoneBar`
  // must draw it or the page is in neither place.
  const others = entries.filter(({ path }) => !IN_PHONE_BAR.includes(path));
  return (
    <div className={page}>
      <div className={person}>
        <HeaderAvatar size="l" />
        <div className={names}>
          <p className={name}>
            {account?.firstName} {account?.lastName}
          </p>
          <p className={business}>{provider?.name}</p>
        </div>
        <NotificationsButton />
      </div>
      {others.length > 0 && (
        <section>
          <h2 className={heading}>{__('Business')}</h2>
          <div className={tiles}>
            {others.map(({ path, label, icon: EntryIcon }) => (
              <BaseAnchor key={path} linkTo={path} className={tile}>
                <EntryIcon size="l" />
                {label}
              </BaseAnchor>
            ))}
          </div>
        </section>
      )}
      <section>
        <h2 className={heading}>{__('Account')}</h2>
        <RowLink icon={StorefrontIcon} label={__('Workspaces')} linkTo={WORKSPACES_PATH} />
        <RowLink icon={LifebuoyIcon} label={__('Help and support')} linkTo={supportDrawerUrl(location)} />
        <RowLink icon={SignOutIcon} label={__('Sign out')} onAction={signOut} />
      </section>
    </div>
  );
}
