/*
 * Reads referral sources, a client's notification channels and the provider's language settings
 * from the store. Each selector handles a missing row itself, so callers get a fallback instead of
 * an error. The fallback differs between selectors: null for an unknown channel, and for most
 * language settings a default such as English.
 */
import { CustomerAvailableChannels, ReferralSource } from '#src/clients/data/clientModels.ts';
import { ProviderLanguagesConfigurations } from '#src/core/entities/businessRecords.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';

type Id = string | null | undefined;

/**
 * Ascending by sortingId. It is used with toSorted, which returns a new array and leaves the one
 * from the session unchanged.
 */
const bySortingId = (a: ReferralSource, b: ReferralSource) => a.sortingId - b.sortingId;

export const referralSourceSelectors = wrapSelectors({
  /** Only the active sources. */
  getReferralSourceList: (session) =>
    session
      .all(ReferralSource)
      .filter(({ isActive }) => isActive)
      .toSorted(bySortingId),
  getReferralSource: (session, id: Id) => session.get(ReferralSource, id),
  getSortedReferralSourceList: (session) => session.all(ReferralSource).toSorted(bySortingId),
});

export const customerAvailableChannelsSelectors = wrapSelectors({
  getCustomerSmsChannelsById: (session, authId: Id) =>
    session.get(CustomerAvailableChannels, authId)?.sms ?? null,
  // Returns an object even without a row, with null for both channels.
  getCustomerAppointmentNotificationsSettings: (session, authId: Id) => {
    const row = session.get(CustomerAvailableChannels, authId);
    return { sms: row?.sms ?? null, whatsapp: row?.whatsapp ?? null };
  },
});

export const providerLanguageSelectors = wrapSelectors({
  getProviderCommunicationLanguageCode: (session) =>
    session.first(ProviderLanguagesConfigurations)?.defaultCommunicationLanguageCode ?? 'en',
  // Tells a missing row from a missing code: no row gives null, a row without a code gives 'en'.
  // The communication language above gives 'en' in both cases.
  getProviderDefaultEmployeeLanguageCode: (session) => {
    const row = session.first(ProviderLanguagesConfigurations);
    return row ? (row.defaultEmployeeLanguageCode ?? 'en') : null;
  },
  getProviderCommunicationLanguageLocaleCode: (session) =>
    session.first(ProviderLanguagesConfigurations)?.defaultCommunicationLanguageLocaleCode ?? 'en-US',
  getProviderDefaultEmployeeLanguageLocaleCode: (session) =>
    session.first(ProviderLanguagesConfigurations)?.defaultEmployeeLanguageLocaleCode ?? 'en-US',
  getEnabledLanguages: (session) => session.first(ProviderLanguagesConfigurations)?.enabledLanguages ?? [],
});
