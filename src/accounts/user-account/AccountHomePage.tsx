/*
 * The start page of a person's account: a header with picture, name and masked contact details
 * above tiles that lead to the account's pages. The tiles are declared here as data, while
 * `AccountLinks` decides which of them to show and in what order. Names and contacts come from the
 * own-account hook, the picture from the Redux store.
 */
import { useSelector } from 'react-redux';
import { getUserAccountAvatar } from '#src/accounts/access/userAccountActions.ts';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { BuildingsIcon } from '#src/design-icons/BuildingsIcon.tsx';
import { ChartBarsIcon } from '#src/design-icons/ChartBarsIcon.tsx';
import { FiltersIcon } from '#src/design-icons/FiltersIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { getInitials } from '#src/design-system/avatar/personName.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Layout } from '#src/design-system/page-layout/Layout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { AccountLinks } from './AccountLinks.tsx';
import { AccountPageLayout } from './AccountPageLayout.tsx';
import type { AccountLink } from './accountPages.ts';
import { maskEmail, maskPhoneNumber } from './masks.ts';
import { useOwnAccount } from './useOwnAccount.ts';

/**
 * `order` decides the position, not the place in this array. The steps of ten leave room for a
 * link in between.
 */
const LINKS: AccountLink[] = [
  {
    path: ACCOUNT_ROUTES.PROFILE,
    // Titles and descriptions are functions, so they are translated when a tile is drawn. A plain
    // string would be fixed when the module loads, possibly before the texts or the language are
    // ready.
    title: () => __('My profile'),
    description: () => __('What clients see about you and your work.'),
    icon: UserIcon,
    order: 10,
  },
  {
    path: ACCOUNT_ROUTES.PERSONAL_SETTINGS,
    title: () => __('Account settings'),
    description: () => __('Your details, how you sign in, and how Quorvel looks.'),
    icon: FiltersIcon,
    order: 20,
  },
  {
    path: ACCOUNT_ROUTES.WORKSPACES,
    title: () => __('Workspaces'),
    description: () => __('The businesses you work at, and your settings for each.'),
    icon: BuildingsIcon,
    order: 30,
  },
  {
    path: ACCOUNT_ROUTES.REPORTS,
    title: () => __('Reports'),
    description: () => __('Your payments, fees and invoices.'),
    icon: ChartBarsIcon,
    order: 40,
    // `Boolean` is needed: `AccountLinks` hides a link only on exactly false, so returning a
    // missing id as undefined would show the tile.
    isVisible: ({ merchantProviderId }) => Boolean(merchantProviderId),
  },
];

export function AccountHomePage() {
  const { firstName, lastName, fullName, email, mobileNumber } = useOwnAccount();
  // May be absent. The optional access and the `??` below turn a missing picture or a null address
  // into undefined, and the initials are passed along either way.
  const picture = useSelector(getUserAccountAvatar);
  // Masked, because many people can see a front desk's screen.
  const contacts = [maskEmail(email), maskPhoneNumber(mobileNumber)].filter(Boolean);
  // Empty contacts were filtered out above, so a person whose phone number masks to nothing gets a
  // single line rather than a blank one. The text is isolated as left-to-right to keep numbers and
  // addresses readable in right-to-left languages.
  return (
    <AccountPageLayout wizardWidth="wide">
      <Layout.Title>
        <Flex alignItems="center" gap="250">
          <Avatar
            size="3xl"
            initials={getInitials(firstName, lastName)}
            src={picture?.mediumUrl ?? undefined}
          />
          <div className={css({ minWidth: '0' })}>
            <Text as="h1" font="header-l-semibold" overflow="break">
              {fullName}
            </Text>
            {contacts.map((contact) => (
              <Text key={contact} color="neutralFaded" overflow="break">
                <bdi dir="ltr">{contact}</bdi>
              </Text>
            ))}
          </div>
        </Flex>
      </Layout.Title>
      <AccountPageLayout.Content>
        <AccountLinks links={LINKS} />
      </AccountPageLayout.Content>
      <CutUnknownWords />
    </AccountPageLayout>
  );
}
