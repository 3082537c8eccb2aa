import type { ComponentType } from 'react';
import { useFlag } from '#src/core/flags/useFlag.ts';

export interface AnnouncementProps {
  /** It has been seen, and doesn't come back. */
  onClose: () => void;
  /** Goes where the announcement leads, which counts as seen, too. */
  onPrimaryAction: (path: string) => Promise<void>;
}

/** Runs with every rendering, so it calls the same hooks each time. */
type EligibilityCheck = () => boolean;

export interface AnnouncementDefinition {
  featureName: string;
  /** What its address has behind that of the page. */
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

/** Areas sign in what they announce, by the name under which the server keeps who has not seen it yet. */
export const announcementRegistry = {
  /** The component loads lazily. Without anything declared, everybody gets it whom the server names. */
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
  /** Gives what the person may do, by the names asked for. */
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
