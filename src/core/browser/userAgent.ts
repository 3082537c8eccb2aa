/**
 * Finds the system, browser and device in a user agent text by trying patterns in a fixed order.
 * `parseUserAgent` combines the first match of each table with the number of touch points, and the
 * iOS checks build on its result. The order of the browsers matters: Edge's text also names
 * Chrome, Safari and AppleWebKit, so the more general patterns have to come later.
 */
const BROWSERS = {
  facebook: /FBA[NV]\/([\d.]*)/,
  instagram: /Instagram ([\d.]+)/,
  edge: /Edg(?:e|A|iOS)?\/([\d.]+)/,
  opera: /(?:OPR|OPiOS|OPT)\/([\d.]+)/,
  'samsung internet': /SamsungBrowser\/([\d.]+)/,
  firefox: /(?:Firefox|FxiOS)\/([\d.]+)/,
  chrome: /(?:Chrome|CriOS)\/([\d.]+)/,
  safari: /Version\/([\d.]+).*Safari/,
  webkit: /AppleWebKit\/([\d.]+)/,
};

/**
 * Android has to come before Linux, because its texts can name both. Each pattern needs a group,
 * since `findFirst` reads the first one; the empty group makes the version of Linux ''.
 */
const SYSTEMS = {
  ios: /(?:iPhone|iPad|iPod).*? OS ([\d_]+)/,
  android: /Android ?([\d.]*)/,
  'mac os': /Mac OS X ([\d_.]+)/,
  windows: /Windows NT ([\d.]+)/,
  linux: /Linux()/,
};

/**
 * Takes the first pattern that matches, in the order of the table. Apple's underscores become
 * dots: '17_5' gives '17.5'.
 */
function findFirst<Name extends string>(patterns: Record<Name, RegExp>, text: string) {
  for (const name in patterns) {
    const match = patterns[name].exec(text);
    if (match) return { name, version: match[1]!.replaceAll('_', '.') };
  }
  return undefined;
}

function findDevice(text: string, isIpadAsMac: boolean) {
  // In desktop mode the text doesn't contain "iPad", so the caller has to say so.
  const apple = isIpadAsMac ? 'iPad' : /iPhone|iPad|iPod/.exec(text)?.[0];
  if (apple) return { deviceType: apple === 'iPad' ? 'tablet' : 'mobile', deviceModel: apple };
  if (!text.includes('Android')) return { deviceType: undefined, deviceModel: undefined };
  // Android without the word "Mobile" counts as a tablet. From "Android 14; Pixel 8)" the model is
  // "Pixel 8".
  return {
    deviceType: text.includes('Mobile') ? 'mobile' : 'tablet',
    // Browsers that hide the model say "K", or name only the kind of device.
    deviceModel: /Android[^;)]*; (?!K\)|Mobile|Tablet)([^;)]+?)(?: Build|[;)])/.exec(text)?.[1],
  };
}

/** What the browser says about itself. An iPad in desktop mode calls itself a Mac, but has a touchscreen. */
export function parseUserAgent(text: string, touchPoints = navigator.maxTouchPoints) {
  const system = findFirst(SYSTEMS, text);
  const browser = findFirst(BROWSERS, text);
  const isIpadAsMac = system?.name === 'mac os' && touchPoints > 1;
  const isPhone = system?.name === 'ios' || system?.name === 'android';
  // The platform's version is the major number alone: '17.5' gives 17. An Android text without a
  // number parses to NaN, which becomes undefined. An iPad in desktop mode has none either, as its
  // text gives only a macOS version.
  return {
    platformName: isIpadAsMac ? 'ios' : isPhone ? system.name : 'web',
    platformVersion: isPhone ? parseInt(system.version) || undefined : undefined,
    osName: system?.name ?? 'unknown',
    osVersion: system?.version,
    browserName: browser?.name,
    browserVersion: browser?.version,
    ...findDevice(text, isIpadAsMac),
  } as const;
}

export function isIosChrome(): boolean {
  const { platformName, browserName } = parseUserAgent(navigator.userAgent);
  return platformName === 'ios' && browserName === 'chrome';
}

export function isIos18OrLater(userAgent: string, touchPoints?: number): boolean {
  const { platformName, platformVersion = 0, osName } = parseUserAgent(userAgent, touchPoints);
  // An iPad in desktop mode can't be asked for its iOS version and counts as recent. On other
  // devices an unreadable version counts as 0, so the answer is false.
  return platformName === 'ios' && (osName === 'mac os' || platformVersion >= 18);
}
