const YARDS_IN_KILOMETRE = 1093.61;
const MILES_IN_KILOMETRE = 0.621371;
const YARDS_IN_MILE = 1760;
/** Countries that measure the way in miles and yards. */
const MILES_REGIONS = ['GB', 'US'];

const long = (distance: number, unit: string, withDecimals: boolean) =>
  `${withDecimals ? distance.toFixed(1) : Math.round(distance)}${unit}`;

/** "250m" or "1.2km"; in the United Kingdom and the United States "547yd" or "1.2mi". */
export function formatDistance(region: string | undefined, kilometres: number, withDecimals = true): string {
  if (region && MILES_REGIONS.includes(region)) {
    const yards = YARDS_IN_KILOMETRE * kilometres;
    return yards > YARDS_IN_MILE
      ? long(MILES_IN_KILOMETRE * kilometres, 'mi', withDecimals)
      : `${Math.round(yards)}yd`;
  }
  return kilometres < 1 ? `${Math.round(kilometres * 1000)}m` : long(kilometres, 'km', withDecimals);
}
