/*
 * Shows the hub of account settings, whose tiles have three sources: the fixed `LINKS`, the cards
 * of registered pages, and a tile for the profile that depends on a query. All of them become
 * `AccountLink` objects, which the page joins into one list for `AccountLinks`. In a PIN session,
 * the description tells the person to sign in by email instead.
 */
import { ACCOUNT_ROUTES, LANGUAGE_PATHS } from '#src/accounts/paths.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { __ } from '#src/accounts/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { CircleHalfIcon } from '#src/design-icons/CircleHalfIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { AccountLinks } from './AccountLinks.tsx';
import { AccountPageLayout } from './AccountPageLayout.tsx';
import { type AccountLink, getAccountPages } from './accountPages.ts';
import { userAccountSettings } from './accountSettings.graphql.ts';

/**
 * The steps of 10 leave room for registered tiles: one with 25 belongs between security (20) and
 * appearance (30). Its place has to come from `order`, since the joined list puts registered tiles
 * after all of these.
 */
const LINKS: AccountLink[] = [
  {
    path: ACCOUNT_ROUTES.PERSONAL_DETAILS,
    title: () => __('Personal details'),
    description: () => __('Your name, email and mobile number.'),
    icon: IdentificationCardIcon,
    order: 10,
  },
  {
    path: ACCOUNT_ROUTES.SECURITY,
    title: () => __('Sign-in and security'),
    description: () => __('Trusted devices, social accounts, and deleting your account.'),
    icon: LockIcon,
    order: 20,
  },
  {
    path: ACCOUNT_ROUTES.APPEARANCE,
    title: () => __('Appearance'),
    description: () => __('Choose light or dark mode, or match your device’s setting.'),
    icon: CircleHalfIcon,
    order: 30,
  },
  {
    path: LANGUAGE_PATHS.SELECTION,
    title: () => __('Language'),
    description: () => __('Choose your language for Quorvel.'),
    icon: GlobeIcon,
    order: 40,
  },
];

/**
 * One answer decides both whether the tile is shown and what it says. With 'cache-and-network', a
 * cached answer is used at once and the server is still asked, so a changed visibility comes
 * through.
 */
function useProfileVisibilityLink(): AccountLink {
  const path = ACCOUNT_ROUTES.PROFILE;
  const [{ data }] = useGatewayQuery({ query: userAccountSettings, requestPolicy: 'cache-and-network' });
  const profile = data?.professionalProfile;
  return {
    path,
    title: () => __('Profile visibility'),
    description: () =>
      profile?.isVisibleOnMarketplace
        ? __('Clients can find your profile on the marketplace.')
        : __('Your profile is hidden from the marketplace.'),
    icon: EyeIcon,
    order: 100,
    // False until an answer with a profile has arrived, and for a person who has none, so the text
    // about a hidden profile doesn't show up by mistake while loading.
    isVisible: () => Boolean(profile),
  };
}

/** The hub, with a tile for each registered page. */
export function PersonalSettingsPage() {
  // A page without a `card` gives an empty list, which `flatMap` drops. The path comes from the
  // page, because a card has none of its own.
  const registered = getAccountPages().flatMap(({ path, card }) => (card ? [{ path, ...card }] : []));
  const visibility = useProfileVisibilityLink();
  const { isPinSession } = usePinSwitching();
  return (
    <AccountPageLayout wizardWidth="wide">
      <AccountPageLayout.Header
        title={__('Account settings')}
        description={
          isPinSession
            ? __('To manage your account, sign out and sign in again with your email.')
            : __('These settings are personal and apply in all your workspaces.')
        }
        titleQaType="account-settings-title"
      />
      <AccountPageLayout.Content>
        <AccountLinks links={[...LINKS, ...registered, visibility]} />
      </AccountPageLayout.Content>
      <CutUnknownWords />
    </AccountPageLayout>
  );
}
