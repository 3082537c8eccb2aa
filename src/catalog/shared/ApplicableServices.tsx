/*
 * Narrows the full menu to the services and packages that a selection covers and shows them as a
 * list. Selected ids are first turned into the keys that the menu's choices use, so both kinds fit
 * in one set.
 */
import { choicesOf } from '#src/catalog/service-picker/groupedServiceOptions.ts';
import { ServiceList } from '#src/catalog/service-picker/ServiceRows.tsx';
import { __ } from '#src/catalog/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { levelItemId, packageItemId } from './OfferItem.ts';
import { useServiceOptionGroups } from './useServiceOptionGroups.ts';

interface Selection {
  all: boolean;
  ids: readonly string[];
}

interface ApplicableServicesProps {
  /** By their pricing levels. */
  services: Selection;
  packages?: Selection;
}

/**
 * The default for packages, so that none are listed unless the caller passes some.
 */
const NOTHING: Selection = { all: false, ids: [] };

/** The services that a deal or reward applies to, and any packages that are listed with them. */
export function ApplicableServices({ services, packages = NOTHING }: ApplicableServicesProps) {
  const menu = useServiceOptionGroups();
  const named = new Set([...services.ids.map(levelItemId), ...packages.ids.map(packageItemId)]);
  // Keys that start with `spl` fall under `services.all`, all others under `packages.all`.
  const isCovered = (key: string) => named.has(key) || (key.startsWith('spl') ? services.all : packages.all);
  const groups = menu.groups
    .map((group) => ({
      ...group,
      values: choicesOf(group).flatMap((service) => (isCovered(service.value) ? { service, spls: [] } : [])),
    }))
    .filter(({ values }) => values.length);
  // An empty menu doesn't count as "nothing found"; it goes on to `ServiceList` with the menu's
  // other fields.
  if (menu.groups.length && !groups.length)
    return (
      <EmptyState
        about="notFound"
        isWhole
        header={__('No services to show')}
        description={__('Please try again later')}
      />
    );
  return <ServiceList menu={{ ...menu, groups }} />;
}
