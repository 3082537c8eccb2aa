import { Temporal } from '#src/core/dates/temporal.ts';
import type { Session } from '#src/core/store/Session.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { formatMoneyToParts } from '#src/localisation/money/formatMoney.ts';
import { momentIn } from './momentIn.ts';
import { Provider, QUORVEL_PAY_STATUS } from './Provider.ts';

const providerOf = (session: Session) => session.first(Provider);
const timeZoneOf = (session: Session) => providerOf(session)?.timeZone ?? 'UTC';

/** The business that the application is showing. Before it is loaded, each returns undefined or a plain default. */
export const providerSelectors = wrapSelectors({
  getProvider: providerOf,
  getProviderName: (session) => providerOf(session)?.name,
  getProviderCountryCode: (session) => providerOf(session)?.countryCode,
  getCurrencyCode: (session) => providerOf(session)?.currencyCode,
  /** The number of decimals that people pay with. */
  getCurrencyPlaces: (session) => placesOf(providerOf(session)?.currencyCode ?? ''),
  getCurrencySymbol: (session) => {
    const currencyCode = providerOf(session)?.currencyCode;
    return formatMoneyToParts(0, { currencyCode }).find(({ type }) => type === 'currency')?.value;
  },
  isProviderTimeFormat24h: (session) => providerOf(session)?.timeFormat === '24h',
  /** 0 is Sunday. */
  getProviderFirstDayOfWeekIndex: (session) => providerOf(session)?.weekStart ?? 0,

  /** Returns a function that gives now, or the moment of a day, text or date, on the business's clock. */
  providerMoment: (session) => momentIn.bind(null, timeZoneOf(session)),
  /** Returns a function that builds a moment: `{ year: 2026, month: 3, day: 29, hour: 9 }`. */
  providerMomentTZ: (session) => {
    const timeZone = timeZoneOf(session);
    return (parts: Temporal.PlainDateTimeLike) =>
      Temporal.PlainDateTime.from(parts).toZonedDateTime(timeZone);
  },

  getQuorvelSetting: (session) => providerOf(session)?.quorvelSetting,
  getQuorvelPayStatus: (session) => providerOf(session)?.quorvelPayStatus,
  isQuorvelPayEnabled: (session) => providerOf(session)?.quorvelPayStatus === QUORVEL_PAY_STATUS.ENABLED,
  isQuorvelPaySetUp: (session) => providerOf(session)?.isQuorvelPaySetUp ?? false,
  isBillingStatusSetUp: (session) => providerOf(session)?.isBillingStatusSetUp ?? false,
  getProviderCapabilitiesCanPartnersChargeCustomers: (session) =>
    providerOf(session)?.canPartnersChargeCustomers,
  getProviderCapabilitiesCanQuorvelChargePartners: (session) => providerOf(session)?.canQuorvelChargePartners,
  getGenericFeatureAnnouncements: (session) => providerOf(session)?.genericFeatureAnnouncements,
});
