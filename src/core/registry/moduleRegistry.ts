import type { ComponentType, ReactNode } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import type { NavigationOptions } from '#src/core/routing/navigation.ts';
import { matchPattern } from '#src/core/routing/patterns.ts';
import { useRouteParams, useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { createEventBus } from './createEventBus.ts';
import type { ImageGallery, SelectedImagePreviewProps } from './imageGallery.ts';

type RouteKind = 'drawer' | 'team-views' | 'team-views-public';

/** The rough layout of a drawer, shown while it loads. */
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
  /** Receives the parameters of its address as properties. */
  component: ComponentType<never>;
  kind: RouteKind;
  /** The outline shown until the drawer has its content; by default that of a record. */
  outline?: DrawerOutlineName;
}

type NavigationIcon = ComponentType<{ size?: 'l' | 'xl' }>;

/** A page that the search can find. Its texts are functions, so that they follow the language. */
export interface SearchPage {
  label: () => string;
  route: string;
  icon: NavigationIcon;
  /** The pages that lead there: "Settings", "Sales". */
  breadcrumb?: () => readonly string[];
  keywords?: () => readonly string[];
  access?: FeatureModule['access'];
  /** Whether the business has the page; by default, every business does. */
  isVisible?: () => boolean;
}

/** A record that the search has found. */
export interface SearchHit {
  /** The address of its drawer, which opens over the page where the search began. */
  drawer: string;
  content: ReactNode;
}

/** The records of one kind, which the search lists below the pages. */
export interface SearchGroup {
  label: () => string;
  access: NonNullable<FeatureModule['access']>;
  /** Lower numbers come first. */
  order: number;
  /** Finds the best matches for a text. Loads only when somebody searches. */
  load: () => Promise<{ default: (text: string) => Promise<readonly SearchHit[]> }>;
}

/** What an area's module.ts exports: its page, the modals that can open over every page, its navigation entry. */
export interface FeatureModule {
  /** A function, so that the label follows the language. */
  name?: () => string;
  ROOT_URL?: string;
  RootView?: ComponentType;
  /** Loads the page's data early when a visit begins there: the frame is rendered out of sight in the meantime. */
  readAhead?: () => Promise<{ default: () => Promise<void> }>;
  /** Wrap the frame: contexts that the area's page shares with the drawers over it. */
  providers?: readonly ComponentType<{ children: ReactNode }>[];
  /** Contains the modals that may open over any page. */
  Modals?: ComponentType;
  /**
   * The first words of the modals' addresses: the component loads when one of them appears. Without any, it is always
   * mounted and loads what it needs itself.
   */
  modalWords?: readonly string[];
  navigationIcon?: NavigationIcon;
  /** The icon while the page is open. */
  activeNavigationIcon?: NavigationIcon;
  /** The permissions for its navigation entry, if the route table doesn't name them. */
  access?: { keys: string | readonly string[]; any?: boolean };
  /** Whether an address below the area's root leads to a page; by default, all do. */
  hasPage?: (path: string) => boolean;
  searchPages?: readonly SearchPage[];
  searchGroup?: SearchGroup;
  /** Registers more of them, which load only when somebody searches. */
  loadSearchPages?: () => Promise<unknown>;
  /** Where "/" leads while something there is unfinished; undefined once all is done. */
  startPage?: () => string | undefined;
  /** Open to everybody, signed in or not, and shown without the frame. */
  isPublic?: boolean;
  /** The page has its own bar and way out: on wide screens, it gets the whole window. */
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

/** Used until the shell provides its own. */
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

/** Connects the shell and the areas without imports between them. */
export const moduleRegistry = {
  registerFeature<Feature extends FeatureModule>(feature: Feature): Feature {
    features.push(feature);
    return feature;
  },
  getFeatures: (): readonly FeatureModule[] => features,
  /** Whether any area has registered a page for this address: links that lead nowhere aren't offered. */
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
