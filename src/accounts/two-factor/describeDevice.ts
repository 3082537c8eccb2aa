/*
 * Turns a user agent into readable browser, system and device names, with null for what isn't
 * known.
 */
import { parseUserAgent } from '#src/core/browser/userAgent.ts';
import { isIosApp, isPhoneApp } from '#src/core/phone/bridge.ts';

/**
 * Keys are lowercase, because `nameIn` lowercases before looking up.
 */
const BROWSERS: Record<string, string> = {
  chrome: 'Chrome',
  safari: 'Safari',
  'mobile safari': 'Safari',
  firefox: 'Firefox',
  edge: 'Edge',
  opera: 'Opera',
  'samsung browser': 'Samsung Internet',
  'samsung internet': 'Samsung Internet',
  facebook: 'Facebook',
  instagram: 'Instagram',
};

const SYSTEMS: Record<string, string> = {
  'mac os': 'macOS',
  ios: 'iOS',
  android: 'Android',
  windows: 'Windows',
  linux: 'Linux',
};

/**
 * "Mobile Safari" becomes "mobile safari" and gives "Safari". A name missing from the table is
 * kept as it came; an empty one or "unknown" gives null.
 */
const nameIn = (names: Record<string, string>, name: string | undefined) =>
  name && name !== 'unknown' ? (names[name.toLowerCase()] ?? name) : null;

/** The name of this device, as it appears in the person's list of trusted devices. */
export function describeDevice(userAgent = navigator.userAgent) {
  const { browserName, osName, deviceType = null, deviceModel = null } = parseUserAgent(userAgent);
  // Inside the phone app the parsed browser and system are replaced, while the device type and
  // model still come from the user agent.
  if (isPhoneApp())
    return { browserName: 'Quorvel App', osName: isIosApp() ? 'iOS' : 'Android', deviceType, deviceModel };
  return {
    browserName: nameIn(BROWSERS, browserName),
    osName: nameIn(SYSTEMS, osName),
    deviceType,
    deviceModel,
  };
}
