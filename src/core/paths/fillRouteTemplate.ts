/**
 * Fills the places of a route pattern with encoded values and appends the remaining values as a
 * query. Places left out become empty, except the mode, which becomes "add".
 */
type Value = string | number;

interface RouteTemplateValues {
  mode?: string;
  serviceId?: Value;
  pricingLevelId?: Value;
  employeeId?: Value;
  locationId?: Value;
  groupId?: Value;
  bookings?: Value;
  policies?: Value;
  redirectTo?: string;
}

/** An address of the catalog's editors: `fillRouteTemplate('/…/:mode/:serviceId?')({ mode: 'edit', serviceId })`. */
export const fillRouteTemplate =
  (pattern: string) =>
  ({
    mode = 'add',
    serviceId = '',
    pricingLevelId = '',
    employeeId = '',
    locationId = '',
    ...rest
  }: RouteTemplateValues = {}): string => {
    const places = {
      ':mode': mode,
      ':serviceId?': serviceId,
      ':pricingLevelId?': pricingLevelId,
      ':employeeId': employeeId,
      ':locationId': locationId,
    };
    let path = pattern;
    for (const [place, value] of Object.entries(places)) {
      path = path.replace(place, () => encodeURIComponent(value));
    }

    const query = new URLSearchParams();
    for (const name of ['groupId', 'bookings', 'policies', 'redirectTo'] as const) {
      const value = rest[name];
      // Only missing and empty values are skipped, so a 0 still reaches the query.
      if (value !== undefined && value !== '') query.set(name, String(value));
    }
    // An empty place leaves two slashes: `/x/:mode/:serviceId?/:pricingLevelId?` without values
    // becomes `/x/add//`, then `/x/add/`. Only the first pair is joined.
    return path.replace('//', '/') + (query.size ? `?${query}` : '');
  };
