/** Arabic and Persian keyboards write 3 as ٣ or ۳. */
export const toWesternDigits = (text: string) =>
  text.replaceAll(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16)).replaceAll('٫', '.');
