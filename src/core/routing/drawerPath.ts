import { fillPattern } from './patterns.ts';

export const DRAWER_SEGMENT = '/drawer';
/** The notifications are a drawer with its own address, which can follow that of any page or drawer. */
export const ALERTS_SEGMENT = '/alerts';

/** Query keys with this prefix belong to a checkout, never to the page below it. */
export const CHECKOUT_STATE_PREFIX = 'checkout-';

interface PathWithQuery {
  pathname: string;
  search: string;
}

/** The address of a drawer over the page of a location. A drawer that is already open is replaced. */
export const buildDrawerPath =
  (segment: string, drawerPath: string, parameters: readonly string[] = []) =>
  ({ pathname, search }: PathWithQuery = window.location): string => {
    const at = pathname.indexOf(`${segment}/`);
    const page = at < 0 ? pathname : pathname.slice(0, at);
    return `${page}/${segment}/${drawerPath}/${parameters.join('/')}${search}`.replace(/\/{2,}/g, '/');
  };

/** The same for a drawer with ids in its address: `drawerUrl('/product/:id', { id })` over the current page. */
export const drawerUrl = (
  pattern: string,
  values: Parameters<typeof fillPattern>[1],
  location?: PathWithQuery,
) => buildDrawerPath(DRAWER_SEGMENT, '', fillPattern(pattern, values).split('/').slice(1))(location);

const split = (path: string) => path.split(`${DRAWER_SEGMENT}/`);

export const hasDrawerPath = (path: string) => path.includes(`${DRAWER_SEGMENT}/`);
export const getDrawerPrefixPath = (path: string) => split(path)[0]!;
export const getDrawerSuffixPath = (path: string) => split(path)[1] ?? '';
export const getDrawerName = (path: string) => getDrawerSuffixPath(path).split('/')[0] || null;
export const getDrawerKey = (path: string) =>
  getDrawerSuffixPath(path).split('/').slice(0, 2).join('/') || null;

export interface AddressLayer {
  /** The page's or the drawer's own path, as it is registered, with the modals opened from it. */
  path: string;
  /** Where that path begins in the address. */
  start: number;
  end: number;
  /** The address without this layer and those above it. */
  below: string;
}

type Layers = readonly [page: AddressLayer, ...drawers: AddressLayer[]];

// Kept, because many callers read the same address.
let lastRead: { pathname: string; layers: Layers } | undefined;

/** What an address opens: its page and, over it, a drawer, the notifications or both, the lowest first. */
export function readLayers(pathname: string): Layers {
  if (lastRead?.pathname !== pathname) lastRead = { pathname, layers: splitLayers(pathname) };
  return lastRead.layers;
}

function splitLayers(pathname: string): Layers {
  const marks = [...pathname.matchAll(/\/drawer(?=\/)|(?=\/alerts(?:\/|$))/g)];
  const layer = (at: number, start: number, end = pathname.length) => ({
    path: pathname.slice(start, end),
    start,
    end,
    below: pathname.slice(0, at),
  });
  return [
    layer(0, 0, marks[0]?.index),
    ...marks.map((mark, index) => layer(mark.index, mark.index + mark[0].length, marks[index + 1]?.index)),
  ];
}

/** The path of the page alone, whatever is open over it. */
export const deriveLocationRoutePath = (pathname: string) => readLayers(pathname)[0].path;
