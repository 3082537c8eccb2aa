/*
 * Words the subtitles and titles for links. The flow type is recognised from the path, and titles
 * adapt to whichever names are known.
 */
import { LINK_GENERATOR_TYPES as TYPE, type LinkGeneratorType } from '#src/catalog/paths.ts';
import { __ } from '#src/marketing/texts.ts';

/**
 * Functions and not plain strings, so each text is translated when it is asked for and not when
 * the module loads. The Record type demands an entry for every link type.
 */
const SUBTITLES: Record<LinkGeneratorType, () => string> = {
  [TYPE.MENU]: () => __('You are sending people to your Entire Menu'),
  [TYPE.VOUCHERS]: () => __('You are sending people to your Vouchers'),
  [TYPE.GIFT_CARDS]: () => __('You are sending people to your Gift Cards'),
  [TYPE.PAIDPLANS]: () => __('You are sending people to your Memberships'),
  [TYPE.PACKAGES]: () => __('You are sending people to your Packages'),
  [TYPE.SERVICES]: () => __('You are sending people to your Services'),
};

/**
 * Matches by substring and takes the first hit in the order of SUBTITLES. If one type's text were
 * contained in another's, that order would decide.
 */
export const getLinkGeneratorFlowType = (path: string) =>
  (Object.keys(SUBTITLES) as LinkGeneratorType[]).find((type) => path.includes(type));

export function getLinkGeneratorSubtitle(path: string) {
  const type = getLinkGeneratorFlowType(path);
  // A path without a known type gives an empty subtitle.
  return type ? SUBTITLES[type]() : '';
}

/**
 * The service "Haircut" alone gives "Book a Haircut at all locations".
 */
export function getServiceStaffLinkTitle({ staffName = '', serviceName = '' }) {
  if (staffName && serviceName)
    return __('Book a %{serviceName} with %{staffName} at all locations', { serviceName, staffName });
  if (serviceName) return __('Book a %{serviceName} at all locations', { serviceName });
  // With neither name given, this returns the empty string.
  return staffName && __('Book with %{staffName} at all locations', { staffName });
}

/**
 * Speaks of all locations only when no location is named. A location without a service gives "Book
 * at" and its name, and with both missing the result is empty.
 */
export function getLocationServiceLinkTitle({ locationName = '', serviceName = '' }) {
  if (locationName && serviceName)
    return __('Book a %{serviceName} at %{locationName}', { serviceName, locationName });
  if (locationName) return __('Book at %{locationName}', { locationName });
  return serviceName && __('Book a %{serviceName} at all locations', { serviceName });
}
