const stars = (count: number) => '*'.repeat(Math.max(0, Math.trunc(count)));

/** Keeps the country code and the last fifth. Without a space, the end of that code can't be determined. */
export function maskPhoneNumber(number: string | null | undefined): string {
  const hiddenFrom = (number?.indexOf(' ') ?? -1) + 1;
  if (!number || hiddenFrom === 0) return '';
  const hiddenTo = number.length - number.length / 5;
  return number.slice(0, hiddenFrom) + stars(hiddenTo - hiddenFrom) + number.slice(Math.trunc(hiddenTo));
}

/** Keeps the first and last character before the @ sign, and the domain. */
export function maskEmail(email: string): string {
  const at = email.indexOf('@');
  return at <= 1 ? email : email[0] + stars(at - 3) + email.slice(at - 1);
}
