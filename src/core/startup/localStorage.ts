/** Storage can be full, forbidden or absent; code that reads a preference shouldn't have to care. */
export const guardStorage = (find: () => Storage) => ({
  // Only a missing key or a failing storage yields the fallback; a stored empty string comes back
  // as it is. With the default fallback, the caller can't tell these apart.
  get(key: string, fallback = ''): string {
    try {
      // find() runs inside the try, because merely reaching for the storage can throw where it is
      // forbidden.
      return find().getItem(key) ?? fallback;
    } catch {
      return fallback;
    }
  },
  // Null tells that the write failed, for example because the storage is full; success returns
  // undefined.
  set(key: string, value: string): void | null {
    try {
      find().setItem(key, value);
    } catch {
      return null;
    }
  },
  remove(key: string): void | null {
    try {
      find().removeItem(key);
    } catch {
      return null;
    }
  },
});

/**
 * A function instead of the object itself: the global is looked up at each call, inside the guard,
 * and not during the import.
 */
export const safeLocalStorage = guardStorage(() => localStorage);

/**
 * The values are the names in the browser's storage. Changing one makes what is stored under the
 * old name unreachable.
 */
const KEYS = {
  colorTheme: 'colorTheme',
  pushBannerClosed: 'pushBannerClosed',
  pinSwitchingLocked: 'pinSwitching.locked',
  pinSwitchingLastActivity: 'pinSwitching.lastActivity',
  appUpdateClientParams: 'B2B_APP_UPDATE_CLIENT_PARAMS',
  rumAlwaysEnabled: 'rumAlwaysEnabled',
  ddLogsEnabled: 'ddLogsEnabled',
  ddLogsMaxSampleRate: 'ddLogsMaxSampleRate',
  lastIdentifierType: 'partners.login.lastIdentifierType',
  calendarTimeSlotMinutes: 'calendarTimeSlotMinutes',
  showQuickActionsOnCalendar: 'showQuickActionsOnCalendar',
  showNewPosOverviewPage: 'showNewPosOverviewPage',
  dontShowTaxInvoiceModal: 'dontShowTaxInvoiceModal',
  emojiUses: 'emojiUses',
  dismissedTimeBanners: 'dismissedTimeBanners',
  unsentCookieConsent: 'cookieConsent.unsent',
  staffNotificationsFcmToken: 'staffNotificationsFcmToken',
  businessLocationModalMaybeLaterClickedTimestamp: 'businessLocationModalMaybeLaterClickedTimestamp',
  acknowledgedBlastUpsellingBanners: 'acknowledgedBlastUpsellingBanners',
  acknowledgedCatalogBanners: 'acknowledgedCatalogBanners',
  acknowledgedOnboardingHighlights: 'acknowledgedOnboardingHighlights',
  acknowledgedGuideTooltipsConfigs: 'acknowledgedGuideTooltipsConfigs',
  seenOnboardingIntroVideos: 'seenOnboardingIntroVideos',
  seenMerchantWalletWelcome: 'seenMerchantWalletWelcome',
  zeroBalanceWarningSnoozed: 'automatedMessages.zeroBalanceWarning.snoozed',
  tapToPayUnsavedResponses: 'tapToPay.unsavedResponses',
  tapToPayActivatedLocations: 'tapToPay.activatedLocations',
} as const;

/** The keys of everything the application stores in this browser. Their accessor returns null for a missing one. */
export const STORAGE_KEYS = {
  ...KEYS,
  // Not safeLocalStorage.get, whose default fallback would turn a missing key into an empty
  // string.
  get(key: string): string | null {
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  },
  set: safeLocalStorage.set,
  remove: safeLocalStorage.remove,
};
