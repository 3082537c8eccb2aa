/** As people in that country write dates in digits: "19/03/1990". */
export function dateFormatOf(countryCode: string, options?: Intl.DateTimeFormatOptions) {
  const { language } = new Intl.Locale('und', { region: countryCode }).maximize();
  return new Intl.DateTimeFormat(`${language}-${countryCode}`, {
    calendar: 'gregory',
    numberingSystem: 'latn',
    ...options,
  });
}
