import { getCachedDateTimeFormat } from '#src/core/dates/dateTimeFormat.ts';
import type { TimeFormat } from '#src/core/dates/temporal.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';

/** The online-booking settings of a business. */
interface ProviderSettings {
  providerCountryCode?: string | null;
  providerTimeFormat?: TimeFormat | null;
}

const FORMAT = {
  day: '2-digit',
  month: 'short',
  year: 'numeric',
  hour: 'numeric',
  minute: '2-digit',
} as const;

/** Dates for the online-booking screens: in the person's language, with the conventions of the business's country. */
export function useProviderDateTimeFormat({
  providerCountryCode,
  providerTimeFormat,
}: ProviderSettings = {}) {
  const { locale } = getCurrentLocale();
  const isBareLanguage = !locale.includes('-');
  const tag = isBareLanguage && providerCountryCode ? `${locale}-${providerCountryCode}` : locale;
  return getCachedDateTimeFormat(tag, { format: FORMAT, hour12: providerTimeFormat === '12h' });
}
