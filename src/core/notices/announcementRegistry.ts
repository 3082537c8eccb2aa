import type { ComponentType } from 'react';
import { useFlag } from '#src/core/flags/useFlag.ts';

export interface AnnouncementProps {
  /** Marks it as seen, so it doesn't come back. */
  onClose: () => void;
  /** Opens the page that the announcement is about, and marks it as seen. */
  onPrimaryAction: (path: string) => Promise<void>;
}

/** Called on every render, so it must call the same hooks each time. */
type EligibilityCheck = () => boolean;

export interface AnnouncementDefinition {
  featureName: string;
  /** The part of its address that follows the page's. */
  modalUrl: string;
  createEligibilityCheck: () => EligibilityCheck;
}

type Declared = Partial<Omit<AnnouncementDefinition, 'featureName'>>;

const components = new Map<string, ComponentType<AnnouncementProps>>();
const definitions = new Map<string, AnnouncementDefinition>();

export const defaultAnnouncementDefinition = (featureName: string): AnnouncementDefinition => ({
  featureName,
  modalUrl: `/${featureName.replaceAll('_', '-')}`,
  createEligibilityCheck: () => () => true,
});

/** Areas register their announcements by the name under which the server keeps track of who hasn't seen them. */
export const announcementRegistry = {
  /** The component loads lazily. With nothing declared, it is shown to everybody for whom the server lists it. */
  register(featureName: string, component: ComponentType<AnnouncementProps>, declared?: Declared) {
    components.set(featureName, component);
    if (declared)
      definitions.set(featureName, { ...defaultAnnouncementDefinition(featureName), ...declared });
  },
  get: (featureName: string) => components.get(featureName),
  getDefinitions: (): Readonly<Record<string, AnnouncementDefinition>> => Object.fromEntries(definitions),
};

export const eligibleByFlag =
  ({ flagName }: { flagName: string }): EligibilityCheck =>
  () =>
    useFlag(flagName);

interface ByPermissions {
  permissions?: readonly string[];
  permissionsCheckingMode?: 'every' | 'some';
  /** Returns which of the named permissions the person has. */
  useFilteredPermissions: (keys: readonly string[]) => Readonly<Record<string, boolean>>;
}

export const eligibleByPermissions =
  ({
    permissions = [],
    permissionsCheckingMode = 'every',
    useFilteredPermissions,
  }: ByPermissions): EligibilityCheck =>
  () => {
    const held = Object.values(useFilteredPermissions(permissions));
    if (!permissions.length) return true;
    return permissionsCheckingMode === 'every' ? held.every(Boolean) : held.some(Boolean);
  };

export const eligibleWhenAll =
  (...checks: readonly EligibilityCheck[]): EligibilityCheck =>
  () =>
    checks.map((check) => check()).every(Boolean);
