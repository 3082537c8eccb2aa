import type { ComponentType } from 'react';
import type { PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ADD_ON_ID, INTEGRATION_ID } from '#src/core/wire.ts';
import { NineDotsIcon } from '#src/design-icons/NineDotsIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { __ } from '#src/settings/texts.ts';

/** The groups of cards, in their order. */
export const ADD_ON_GROUPS = {
  salon: () => __('Run your salon'),
  clients: () => __('Reach more clients'),
  money: () => __('Accounting and tax'),
  figures: () => __('Reports and data'),
};

/** "enabled" is on. One that is "disabled" shows its `inactiveView`. */
export type AddOnStatus = 'enabled' | 'paused' | 'disabled' | 'pending' | 'attention';

export interface AddOnTabProps {
  /** Asks again whether the add-on is on. */
  retryStatus: () => unknown;
}

interface AddOnTab {
  /** Its name in the address. */
  key: string;
  name: () => string;
  view: ComponentType<AddOnTabProps>;
}

/** All views stand behind an `import()`. */
interface AddOnOptions {
  group: keyof typeof ADD_ON_GROUPS;
  name: () => string;
  /** One sentence: what it is good for. */
  description: () => string;
  icon: DesignIconComponent;
  /** One of them is enough. */
  permissions: readonly PermissionKey[];
  /** Whether the business has it; without it, every business does. */
  visible?: () => boolean;
  /** Lower numbers come first in their group. */
  order: number;
  /** Loads the code that reads the add-on's status, for its card and its page. */
  loadStatusReader?: () => Promise<() => Promise<AddOnStatus | undefined>>;
  /** A single tab is shown without its title. */
  tabs: readonly [AddOnTab, ...AddOnTab[]];
  /** Replaces the tabs while the add-on is off: what it does, and how to start. */
  inactiveView?: ComponentType;
  /** The steps that switch it on. Each has its address below `/setup`. */
  setupView?: ComponentType;
  /** What the page after those steps says. */
  done?: () => { header: string; description?: string };
  /** Asks, and switches it off. */
  disableView?: ComponentType;
  /** What `AddOnSettingsModal` shows. */
  settingsView?: ComponentType;
}

export interface AddOn extends AddOnOptions {
  id: string;
  slug: string;
  /** The address of its page. */
  path: string;
}

const addOns: AddOn[] = [];

function register(addOn: AddOn) {
  const { name, path, permissions, visible } = addOn;
  addOns.push(addOn);
  moduleRegistry.registerFeature({
    searchPages: [
      {
        label: name,
        route: path,
        icon: NineDotsIcon,
        breadcrumb: () => [__('Add-ons')],
        access: { keys: permissions, any: true },
        isVisible: visible,
      },
    ],
  });
}

/** Gives an extra feature its card and its page, `/add-ons/loyalty`. */
export function registerAddOn(addOn: AddOnOptions & { id: keyof typeof ADD_ON_ID }) {
  const slug = ADD_ON_ID[addOn.id];
  register({ ...addOn, slug, path: ADD_ONS_PATHS.addOn(slug) });
}

/** The same for an outside service, `/add-ons/integrations/google-reserve`. */
export function registerIntegration(integration: AddOnOptions & { id: keyof typeof INTEGRATION_ID }) {
  const slug = INTEGRATION_ID[integration.id];
  register({ ...integration, slug, path: ADD_ONS_PATHS.integration(slug) });
}

/** The add-ons that are available to this business, whatever this person may do. */
export const getAddOns = () =>
  addOns.filter(({ visible }) => visible?.() !== false).toSorted((a, b) => a.order - b.order);
