/*
 * Checks the locale and clock of the formatter, and that equal settings give the very same object.
 */
import { afterEach, expect, test } from 'vitest';
import { setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { useProviderDateTimeFormat } from './useProviderDateTimeFormat.ts';

afterEach(() => setCurrentLanguage('en-US'));

// A country is added only to a bare language: 'fr' becomes 'fr-CA', but 'en-GB' ignores 'US'.
test.each([
  ['fr', { providerCountryCode: 'CA' }, 'fr-CA', false],
  ['en-GB', { providerCountryCode: 'US', providerTimeFormat: '12h' }, 'en-GB', true],
  ['fr', {}, 'fr', false],
] as const)('%s with %j', (language, settings, locale, hour12) => {
  setCurrentLanguage(language);
  const formatter = useProviderDateTimeFormat(settings);
  expect(formatter.resolvedOptions()).toMatchObject({ locale, hour12 });
  expect(useProviderDateTimeFormat(settings)).toBe(formatter);
});
