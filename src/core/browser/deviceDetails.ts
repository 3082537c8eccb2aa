/*
 * Parses the user agent once, when the module is first imported, and spreads the result over three
 * descriptions: platform, operating system and browser. Each describer closes over the values it
 * receives, so its plain fields and its functions agree. Without a `navigator`, an empty text and
 * no touch points are parsed instead, which gives the platform 'web' and the system 'unknown'.
 */
import { parseUserAgent } from './userAgent.ts';

export const BROWSER_NAMES = {
  WEBKIT: 'webkit',
  FACEBOOK: 'facebook',
  INSTAGRAM: 'instagram',
  CHROME: 'chrome',
  SAFARI: 'safari',
  EDGE: 'edge',
  FIREFOX: 'firefox',
  OPERA: 'opera',
  SAMSUNG_INTERNET: 'samsung internet',
} as const;

type Device = ReturnType<typeof parseUserAgent>;

const describePlatform = ({ platformName, platformVersion }: Device) => ({
  platformName,
  platformVersion,
  getName: () => platformName,
  getVersion: () => platformVersion,
  // Whatever the parser takes for neither iOS nor Android is 'web', so a Windows laptop isn't
  // mobile even with a touchscreen.
  isMobile: () => platformName !== 'web',
  isWeb: () => platformName === 'web',
  isAndroid: () => platformName === 'android',
  isIos: () => platformName === 'ios',
});

/**
 * Can differ from the platform: an iPad in desktop mode has the platform 'ios' but the system 'mac
 * os', so `isIos` is true there and false here.
 */
const describeOs = ({ osName, osVersion }: Device) => ({
  osName,
  osVersion,
  getName: () => osName,
  getVersion: () => osVersion,
  isAndroid: () => osName === 'android',
  isIos: () => osName === 'ios',
  isMacOs: () => osName === 'mac os',
  isWindows: () => osName === 'windows',
  isLinux: () => osName === 'linux',
  isUnknown: () => osName === 'unknown',
});

const describeBrowser = ({ browserName, browserVersion }: Device) => ({
  browserName,
  browserVersion,
  isChrome: () => browserName === BROWSER_NAMES.CHROME,
});

function readDeviceDetails(userAgent: string, touchPoints: number) {
  const device = parseUserAgent(userAgent, touchPoints);
  return {
    platformDetails: describePlatform(device),
    osDetails: describeOs(device),
    browserDetails: describeBrowser(device),
  };
}

/** The device as its browser describes it, however wide the window is. For widths take `useIsMobile`. */
export const deviceDetails =
  typeof navigator === 'undefined'
    ? readDeviceDetails('', 0)
    : readDeviceDetails(navigator.userAgent, navigator.maxTouchPoints);

/** The platform's name that this build sends to the services, on every device. */
export const getClientPlatform = () => 'android' as const;
