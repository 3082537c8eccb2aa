import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';

/** The platform's formatters are slow to create, so each is created once for its language and options. */
export function keepFormatters<Options, Formatter>(
  Format: new (locale: string, options: Options) => Formatter,
) {
  const built = new Map<string, Formatter>();
  return (options: Options, locale = getCurrentLocale().locale): Formatter => {
    const key = locale + JSON.stringify(options);
    let formatter = built.get(key);
    if (!formatter) {
      formatter = new Format(locale, options);
      built.set(key, formatter);
    }
    return formatter;
  };
}
