/** Top, end, bottom and start, as spacing tokens. */
export function twoFactorBodyPadding(isPhone: boolean, isWide: boolean): string[] {
  if (isWide) return ['0', '400', '350', '400'];
  return isPhone ? ['0', '250', '300', '250'] : ['0'];
}
