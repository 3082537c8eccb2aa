/*
 * Decides which entries a person sees in the user menu and where each one leads. Fixed entries are
 * built once when the module loads, while those that depend on the location, the workspace or the
 * account are built during rendering. The main hook gathers them into three groups, leaving out
 * pages that aren't registered, that permissions or flags withhold, or that a PIN session may not
 * open. It changes nothing itself; an entry carries either an address or an action.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useIsWalletVisible } from '#src/accounts/access/useIsWalletVisible.ts';
import { useOfferedWorkspaces } from '#src/accounts/access/useOfferedWorkspaces.ts';
import { LANGUAGE_PATHS, opensByPin, USER_ACCOUNT_PATHS } from '#src/accounts/paths.ts';
import { leaveDevice } from '#src/accounts/pin-switching/leaveDevice.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { workspacePath } from '#src/accounts/session/switchWorkspace.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { BuildingsIcon } from '#src/design-icons/BuildingsIcon.tsx';
import { FiltersIcon } from '#src/design-icons/FiltersIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { LifebuoyIcon } from '#src/design-icons/LifebuoyIcon.tsx';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { SignOutIcon } from '#src/design-icons/SignOutIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import { INFO_HUB_DRAWER, infoHubDrawerUrl, referralInvitePath } from '#src/engagement/paths.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { WALLET_WORDS, walletDrawerUrl } from '#src/payment-processing/paths.ts';
import { COOKIE_SETTINGS_WORD } from '#src/shell/consent/cookieConsent.ts';
import { __ } from '#src/shell/texts.ts';
import { useProfessionalProfileMenuOption } from './useProfessionalProfileMenuOption.ts';

/**
 * One row of the menu. The entry function below sets either linkTo or onAction, depending on the
 * type of its target.
 */
export interface UserMenuEntry {
  label: string;
  Icon: DesignIconComponent;
  /** Also used as its React key. */
  qaType: string;
  linkTo?: string;
  onAction?: () => void;
  /**
   * Set for workspace entries alone; elsewhere it is undefined and counts as false.
   */
  isCurrent?: boolean;
}

/**
 * Builds an entry from a short name: "wallet" gets the qaType "user-dropdown-navigation-wallet". A
 * string target becomes a link, a function becomes the action.
 */
const entry = (name: string, label: () => string, Icon: DesignIconComponent, target: string | (() => void)) =>
  ({
    // A getter, so the text is translated when it is read. The constants below are created on
    // import, and a plain string would keep the language of that moment. Spreading an entry reads
    // the getter and fixes the text, which is fine only for entries rebuilt on each render.
    get label() {
      return label();
    },
    Icon,
    qaType: `user-dropdown-navigation-${name}`,
    ...(typeof target === 'string' ? { linkTo: target } : { onAction: target }),
  }) as UserMenuEntry;

const { PROFILE, PERSONAL_SETTINGS, PROFESSIONAL_PROFILE, WORKSPACES } = USER_ACCOUNT_PATHS;

export const USER_DROPDOWN_NAVIGATION_ITEMS = [
  entry('my-profile', () => __('My profile'), UserIcon, PROFILE),
  entry('personal-settings', () => __('Personal settings'), FiltersIcon, PERSONAL_SETTINGS),
];

/**
 * Maps a page's address to its section name. The name doesn't simply repeat the constant: the
 * personal settings belong to "PERSONAL_ACCOUNT".
 */
export const USER_MENU_SECTIONS = {
  [PROFILE]: 'PROFILE',
  [WORKSPACES]: 'WORKSPACES',
  [PERSONAL_SETTINGS]: 'PERSONAL_ACCOUNT',
} as const;

const PROFESSIONAL = entry(
  'professional-profile',
  () => __('Professional profile'),
  IdentificationCardIcon,
  PROFESSIONAL_PROFILE,
);
const REFERRALS = entry('referrals', () => __('Refer a business'), GiftIcon, referralInvitePath());
const ALL_WORKSPACES = entry('workspaces', () => __('Workspaces'), BuildingsIcon, WORKSPACES);
const LANGUAGE = entry('language', () => __('Language'), GlobeIcon, LANGUAGE_PATHS.SELECTION);
/**
 * Has an action rather than a link, so the modal's address is worked out at the moment of the
 * click.
 */
const COOKIES = entry(
  'cookie-settings',
  () => __('Cookie settings'),
  LockIcon,
  () => navigateTo(getModalRouteUrl(COOKIE_SETTINGS_WORD)()),
);
const SIGN_OUT = entry('sign-out', () => __('Sign out'), SignOutIcon, leaveDevice);

/**
 * Meant for entries with an address. Those with an action, such as cookies and signing out, must
 * not go through this filter, as they have no page to look up.
 */
const leadsSomewhere = ({ linkTo = '' }: UserMenuEntry) => moduleRegistry.hasPage(linkTo);

/**
 * The ID becomes part of the qaType, so two workspaces with the same name still get different
 * React keys.
 */
function useWorkspaceEntries(): UserMenuEntry[] {
  const { activeProvider } = useActiveWorkspace();
  return useOfferedWorkspaces().map(({ id, name }) => ({
    ...entry(`workspace-${id}`, () => name, StorefrontIcon, workspacePath(id)),
    isCurrent: id === activeProvider,
  }));
}

/** Merchants are paid into that wallet. */
function useWalletEntry(): UserMenuEntry[] {
  const isVisible = useIsWalletVisible();
  const location = useRouterLocation();
  const { ALL, MERCHANT } = WALLET_WORDS;
  // Any truthy merchantProviderId opens the merchant's wallet words; without an account or that
  // ID, the address uses ALL.
  const isMerchant = useSelector(userAccountSelectors.getUserAccount)?.merchantProviderId;
  const address = walletDrawerUrl(isMerchant ? MERCHANT : ALL, undefined, location);
  // An array with one entry or none, so that the caller can spread it without a condition.
  return isVisible ? [entry('wallet', () => __('Wallet'), WalletIcon, address)] : [];
}

/** Only people who manage the bills may invite other businesses. */
function useIsReferring() {
  // Read on its own line because a hook behind the && would be skipped whenever the permission is
  // missing, and React needs the same hooks in each render.
  const isOffered = useFlag('B2B_REFERRAL_PROGRAM_ENABLED');
  return usePermissions().editBillingInfo && isOffered;
}

/** Entries for the person rather than the business: the same in the avatar's menu and on a phone's menu page. */
export function useUserMenuEntries() {
  const { isFetching, shouldDisplayProfessionalProfile } = useProfessionalProfileMenuOption();
  const location = useRouterLocation();
  const { isPinSession } = usePinSwitching();
  const wallet = useWalletEntry();
  // The order here is the order on screen. Unregistered pages go first, then, in a PIN session,
  // whatever a PIN doesn't open. The wallet joins after these filters and relies on its own
  // visibility check.
  const pages = [
    ...USER_DROPDOWN_NAVIGATION_ITEMS,
    ...(shouldDisplayProfessionalProfile ? [PROFESSIONAL] : []),
    ALL_WORKSPACES,
    ...(useIsReferring() ? [REFERRALS] : []),
  ]
    .filter(leadsSomewhere)
    .filter(({ linkTo = '' }) => !isPinSession || opensByPin(linkTo));
  return {
    /** Show the menu only afterwards: late entries would move the others away from the pointer. */
    isFetching,
    personal: [...pages, ...wallet],
    workspaces: useWorkspaceEntries(),
    general: [
      ...[LANGUAGE].filter(leadsSomewhere),
      COOKIES,
      ...(moduleRegistry.hasRoute(INFO_HUB_DRAWER)
        ? [entry('info-hub', () => __('Info hub'), InfoIcon, infoHubDrawerUrl(location))]
        : []),
      entry('help', () => __('Help and support'), LifebuoyIcon, supportDrawerUrl(location)),
      SIGN_OUT,
    ],
  };
}
