/*
 * Asks for confirmation before a category, service or bundle is archived, unarchived or deleted,
 * and lists what else the change will touch. The affected records come with the navigation or are
 * loaded here, and confirming is blocked until they are known. Unarchiving needs no such check. On
 * confirmation makeChange does the work, and the dialog goes back to the menu if that succeeds.
 */
import { useEffect, useState } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { DependentsList } from '#src/shared-ui/dependents/DependentsList.tsx';
import { type AffectedResources, catalogApi, type MenuRecordKind } from './catalogApi.ts';
import { makeChange, type MenuChange, returnToMenu } from './menuFlows.ts';

/**
 * The Record type asks for a title for each kind of change, so a new kind fails type checking
 * until it has one.
 */
const titles = (name: string): Record<MenuChange, string> => ({
  archive: __('Archive %{name}?', { name }),
  unarchive: __('Unarchive %{name}?', { name }),
  delete: __('Delete %{name}?', { name }),
});

/**
 * The tests narrow step by step: unarchiving reads the same for any kind of record, a category
 * also mentions what it contains, and the rest covers services and bundles.
 */
function describe(change: MenuChange, kind: MenuRecordKind) {
  if (change === 'unarchive')
    return __(
      'It will return to the menu and can be booked again, along with everything that was archived with it.',
    );
  if (kind === 'category')
    return change === 'archive'
      ? __(
          'Its services and bundles will be archived, too. Appointments that are already booked stay as they are.',
        )
      : __(
          'Its services and bundles will be deleted, too. This can’t be undone. Appointments that are already booked stay as they are.',
        );
  return change === 'archive'
    ? __('It can’t be booked until you unarchive it. Appointments that are already booked stay as they are.')
    : __('This can’t be undone. Appointments that are already booked stay as they are.');
}

/** The menu passes on what it has already loaded. If the dialog is opened by its address, the data is loaded here. */
function useAffectedResources(change: MenuChange, kind: MenuRecordKind, id: string) {
  // Router state is null when nothing was passed along, hence the optional step.
  const brought = (useRouterLocation().state as { affectedResources?: AffectedResources } | null)
    ?.affectedResources;
  // What was brought serves as the starting value alone; after that, the state holds what was
  // loaded.
  const [affected, setAffected] = useState(brought);
  const isMissing = !affected && change !== 'unarchive';
  // Once the records arrive, isMissing turns false and the effect has nothing more to do. If
  // loading fails, a message is shown and the result stays undefined, which keeps the confirm
  // button disabled.
  useEffect(() => {
    if (isMissing)
      catalogApi
        .verify(kind, id)
        .then(setAffected, (error: unknown) =>
          reportAndToastError(error, __('We couldn’t check what this will affect')),
        );
  }, [isMissing, kind, id]);
  return affected;
}

const NameList = ({ title, names }: { title: string; names: readonly string[] }) => (
  <Callout variant="warning" title={title} description={names.join(comma())} />
);

export function ChangeQuestion({
  change,
  kind,
  id,
  name,
}: {
  change: MenuChange;
  kind: MenuRecordKind;
  id: string;
  name: string;
}) {
  const affected = useAffectedResources(change, kind, id);
  const dependents = affected?.dependents ?? [];
  // A membership that covers nothing else is in the list of what is no longer sold.
  const offSale = dependents.flatMap(({ type, names }) => (type === 'PACKAGES_ON_SALE' ? names : []));
  // Leaves out memberships that DependentsList already names, so one that is going off sale isn't
  // shown twice. With "Gold" and "Silver" affected and "Gold" off sale, just "Silver" stays here.
  // Undefined until the records are known.
  const stillSold = affected?.affectedPaidPlans.filter((plan) => !offSale.includes(plan.name));
  // Lists without records are dropped, so no callout appears with a title and no names. While the
  // data is still loading, the default turns the undefined records into empty lists.
  const lists = [
    { title: __('These bundles will be archived'), records: affected?.affectedPackages },
    { title: __('These memberships will be affected'), records: stillSold },
    {
      title: __('Clients won’t be able to book online at these locations'),
      records: affected?.affectedLocationProfiles,
    },
  ].flatMap(({ title, records = [] }) =>
    records.length ? { title, names: records.map((record) => record.name) } : [],
  );

  // The dialog is open for as long as it is rendered; closing it means going back to the menu. If
  // makeChange gives a falsy result, the dialog stays, so the user can try again or cancel.
  return (
    <ConfirmationModal
      isOpen
      title={titles(name)[change]}
      description={describe(change, kind)}
      confirmButtonText={{ archive: __('Archive'), unarchive: __('Unarchive'), delete: __('Delete') }[change]}
      confirmButtonVariant={change === 'delete' ? 'destructive' : 'primary'}
      isConfirmDisabled={!affected && change !== 'unarchive'}
      onConfirm={async () => (await makeChange(change, kind, id)) && returnToMenu()}
      onClose={returnToMenu}
    >
      {(lists.length > 0 || dependents.length > 0) && (
        <Flex direction="vertical" gap="100">
          {lists.map((list) => (
            <NameList key={list.title} {...list} />
          ))}
          <DependentsList dependents={dependents} />
        </Flex>
      )}
    </ConfirmationModal>
  );
}
