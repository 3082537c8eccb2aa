import type { ComponentType, ReactNode } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import type { NavigationOptions } from '#src/core/routing/navigation.ts';
import { matchPattern } from '#src/core/routing/patterns.ts';
import { useRouteParams, useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { createEventBus } from './createEventBus.ts';
import type { ImageGallery, SelectedImagePreviewProps } from './imageGallery.ts';

export type RouteKind = 'drawer' | 'team-views' | 'team-views-public';

/** What a drawer looks like from afar. */
export type DrawerOutlineName =
  | 'record'
  | 'sale'
  | 'giftCard'
  | 'package'
  | 'form'
  | 'list'
  | 'groups'
  | 'waitlist'
  | 'booking'
  | 'editing'
  | 'client'
  | 'menu'
  | 'checkout';

export interface RegisteredRoute {
  path: string;
  /** Gets the parameters of its address as properties. */
  component: ComponentType<never>;
  kind: RouteKind;
  /** What a drawer shows until it has its content; by default a record's. */
  outline?: DrawerOutlineName;
}

type NavigationIcon = ComponentType<{ size?: 'l' | 'xl' }>;

/** A page that the search finds. Its texts are functions, so that they follow the language. */
export interface SearchPage {
  label: () => string;
  route: string;
  icon: NavigationIcon;
  /** The way there: "Settings", "Sales". */
  breadcrumb?: () => readonly string[];
  keywords?: () => readonly string[];
  access?: FeatureModule['access'];
  /** Whether the business has the page; without it, every business does. */
  isVisible?: () => boolean;
}

/** What an area's module.ts exports: its page, the modals that live beside every page, its place in the navigation. */
export interface FeatureModule {
  /** A function, so that the label follows the language. */
  name?: () => string;
  ROOT_URL?: string;
  RootView?: ComponentType;
  /** Reads what the page shows, when a visit begins there: the frame is drawn out of sight while the answers travel. */
  readAhead?: () => Promise<{ default: () => Promise<void> }>;
  /** Stand round the frame: what the area's page and the drawers over it know of each other. */
  providers?: readonly ComponentType<{ children: ReactNode }>[];
  /** Hosts the modals that may open over any page. */
  Modals?: ComponentType;
  /**
   * The address words with which they begin: the host loads with the first of them. Without any it is always there, and
   * loads by itself what it needs.
   */
  modalWords?: readonly string[];
  navigationIcon?: NavigationIcon;
  /** While the page is open. */
  activeNavigationIcon?: NavigationIcon;
  /** What its navigation entry needs, where the route table doesn't say it. */
  access?: { keys: string | readonly string[]; any?: boolean };
  /** For an area that knows best which addresses below its root lead somewhere; without it, all do. */
  hasPage?: (path: string) => boolean;
  searchPages?: readonly SearchPage[];
  /** Signs in more of them, which stay away until somebody searches. */
  loadSearchPages?: () => Promise<unknown>;
  /** An address where something must be finished first; "/" leads there. Nothing when all is done. */
  startPage?: () => string | undefined;
  /** Opens for everybody, signed in or not, and without the frame. */
  isPublic?: boolean;
  /** The page brings its own bar and the way out: on wide screens the frame leaves it the whole window. */
  fillsWindow?: boolean;
}

/** A new business and its owner, as the server has sent them. */
export interface Registration {
  provider?: { id: string };
  employee?: { attributes?: Record<string, unknown> };
}

interface AppEvents {
  'user-authenticated': () => void;
  'user-registered': (payload: Registration) => void;
  'user-logout': (payload?: { pinSwitchingSessionState?: 'active' | 'expired' }) => void;
}

type Loader<View = unknown> = () => Promise<{ default: View }>;
const renderNothing = () => null;
const doNothing = () => {};
const loadNothing: Loader = () => Promise.resolve({ default: renderNothing });

/** In force until the shell brings its own. */
export const REGISTRY_UTIL_DEFAULTS = {
  navigateBack: doNothing as (path?: string, options?: { strict?: boolean; redirect?: boolean }) => void,
  navigateTo: doNothing as (path: string, options?: NavigationOptions) => void,
  navigateToWithSearch: doNothing as (path: string) => void,
  redirectTo: doNothing as (path: string, options?: NavigationOptions) => void,
  imageSource: ({ remotePath }: { remotePath: string }) => remotePath,
  useLocation: useRouterLocation,
  useParams: useRouteParams,
  useHistory: currentHistory,
  useRouteMatch: (pattern: string) => matchPattern(pattern, useRouterLocation().pathname),
  loadCampaignGalleryModal: (() =>
    Promise.resolve({ default: { Route: renderNothing, navigateTo: doNothing } })) as Loader<ImageGallery>,
  loadSelectedImagePreview: loadNothing as Loader<ComponentType<SelectedImagePreviewProps>>,
  loadLinkGeneratorLoader: loadNothing,
  loadAvatarFieldFormik: loadNothing,
};

type RegistryUtils = typeof REGISTRY_UTIL_DEFAULTS;
type Action = (...parameters: never[]) => unknown;
type HostComponentName =
  | 'NavigationHeader'
  | 'MobileHeaderAction'
  | 'ConnectNavigationButton'
  | 'ProviderStatusBarMobile'
  | 'PermissionBar'
  | 'TipRequestRules'
  | 'PaymentsProcessedChart'
  | 'FileDownload';

const features: FeatureModule[] = [];
const modules = new Map<string, { initialized: boolean; dependencies: readonly string[] }>();
const routes: RegisteredRoute[] = [];
const envs: Record<string, unknown> = {};
const actions: Record<string, Action> = {};
const components = new Map<HostComponentName, { component: ComponentType<never> }>();
let utils: RegistryUtils = REGISTRY_UTIL_DEFAULTS;

/** Where the shell and the areas meet without importing each other. */
export const moduleRegistry = {
  registerFeature<Feature extends FeatureModule>(feature: Feature): Feature {
    features.push(feature);
    return feature;
  },
  getFeatures: (): readonly FeatureModule[] => features,
  /** Whether an area has signed in that shows this address: what leads nowhere is not offered. */
  hasPage(path: string) {
    const pages = features.flatMap(({ ROOT_URL, hasPage }) =>
      ROOT_URL ? [{ path: ROOT_URL, hasPage }] : [],
    );
    const page = matchPage(pages, path)?.route;
    return page !== undefined && page.hasPage?.(path) !== false;
  },

  getStartPage: () => features.map(({ startPage }) => startPage?.()).find(Boolean),

  registerModule(name: string, dependencies: readonly string[] = []) {
    modules.set(name, { initialized: true, dependencies });
  },
  getModule: (name: string) => modules.get(name),

  registerRoute(path: string, component: ComponentType<never>, kind: RouteKind, outline?: DrawerOutlineName) {
    routes.push({ path, component, kind, outline });
  },
  getRoutes: (): readonly RegisteredRoute[] => routes,
  hasRoute: (path: string) => routes.some((route) => route.path === path),

  registerEnvs: (values: Record<string, unknown>) => void Object.assign(envs, values),
  getEnvs: () => envs,

  registerActions: (added: Record<string, Action>) => void Object.assign(actions, added),
  getActions: () => actions,

  registerComponent(name: HostComponentName, component: ComponentType<never>) {
    components.set(name, { component });
  },
  getComponent: (name: HostComponentName) => components.get(name),

  registerUtils(added: Partial<RegistryUtils>) {
    utils = { ...utils, ...added };
  },
  getUtils: () => utils,

  eventBus: createEventBus<AppEvents>(),
};
