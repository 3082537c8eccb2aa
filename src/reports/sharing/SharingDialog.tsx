/*
 * Lets people who can manage a report or folder set who has access to it. The dialog loads the
 * shares and the team; `useEntries` combines them into one general entry, the roles and the
 * people. `SharingForm` keeps the choices apart from the saved levels and hands over only the
 * differences, which the dialog writes before it closes. A level is looked for at the person
 * first, then at their role, then at everyone.
 */
import { type ReactNode, useState } from 'react';
import { useSelector } from 'react-redux';
import type { Employee } from '#src/core/entities/Employee.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useReportsAccessRoleIds } from '#src/reports/area/useReportsAccessRoleIds.ts';
import { useReportingQuery, writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { REPORT_RESOURCE_KIND, type ReportAccessLevel } from '#src/reports/wire.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { PickerSearchFields } from '#src/shared-ui/pickers/PickerSearchFields.tsx';
import { useTeamEntries } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { usePickerSearch } from '#src/shared-ui/pickers/usePickerSearch.ts';
import { compareByAccessLevel } from './accessLevels.ts';
import { reports_getSharing, shareResource } from './sharing.graphql.ts';

const line = css({ display: 'flex', alignItems: 'center', gap: '150', minHeight: '700' });
/**
 * The zero basis and minimum let a long name shrink and wrap, so the select keeps its width.
 */
const nameOfLine = css({ flex: '[1 1 0]', minWidth: '0' });
const group = css({ display: 'grid', gap: '100', marginBlockStart: '300' });

const EVERYBODY = 'everybody';

interface Entry {
  /** The id of a person or a role; `EVERYBODY` for all others. */
  id: string;
  name: string;
  /**
   * Doubles as the property that holds the id, both when a share is looked up and when a change is
   * written.
   */
  kind: 'employeeId' | 'roleId' | typeof EVERYBODY;
  /** The entry's own access; empty if the general one applies. */
  own: string;
}

interface LevelRowProps {
  entry: Entry;
  level: string;
  /** The access that applies without a choice. If it is missing, there is always a choice. */
  usual?: string;
  /**
   * If false, the level "editor" isn't offered.
   */
  canBeEdited: boolean;
  picture?: ReactNode;
  onChange: (level: string) => void;
}

/**
 * The order here is the order in the select. "owner" is missing because it can't be given;
 * `LevelRow` shows it as plain text.
 */
const levelNames = (): Record<string, string> => ({
  blocked: __('No access'),
  viewer: __('Can view'),
  editor: __('Can edit'),
  manager: __('Can manage'),
});

function LevelRow({ entry: { name, own }, level, usual, canBeEdited, picture, onChange }: LevelRowProps) {
  return (
    <li className={line}>
      {picture}
      <Text font="body-s-medium" lineLimit={2} className={nameOfLine}>
        {name}
      </Text>
      {own === 'owner' ? (
        <Text color="neutralFaded">{__('Owner')}</Text>
      ) : (
        <Select
          size="small"
          isLabelHidden
          label={__('Access for %{name}', { name })}
          css={{ flex: 'none', width: '[190px]' }}
          value={level}
          onChange={({ target }) => onChange(target.value)}
        >
          {usual && <Select.Option value="">{usual}</Select.Option>}
          {Object.entries(levelNames())
            .filter(([key]) => canBeEdited || key !== 'editor')
            .map(([key, title]) => (
              <Select.Option key={key} value={key}>
                {title}
              </Select.Option>
            ))}
        </Select>
      )}
    </li>
  );
}

/** The people and roles that may use reports, by their access to this one. */
function useEntries(
  shares: readonly { employeeId?: string | null; roleId?: string | null; level: string }[],
) {
  const { roleIdsWithReportsAccess } = useReportsAccessRoleIds();
  const team = useSelector(employeeSelectors.getEmployeeList);
  // An empty string means that no share names this person or role, so the next more general level
  // applies.
  const ownOf = (kind: 'employeeId' | 'roleId', id: string) =>
    shares.find((share) => share[kind] === id)?.level ?? '';
  // Deleted people are left out, and owners otherwise always belong. Others need a role other than
  // "none", and that role must have access to reports.
  const mayUseReports = ({ roleId, role, deletedAt }: Employee) =>
    !deletedAt &&
    (role === 'owner' ||
      // If the roles can't be read, everybody is offered.
      (roleId !== null && role !== 'none' && (roleIdsWithReportsAccess?.has(String(roleId)) ?? true)));
  const people = team.filter(mayUseReports);
  // The map keeps one entry for each role id, however many people hold it. A role that none of the
  // listed people has doesn't appear.
  const roles = new Map(
    people.flatMap(({ roleId, role }) => (roleId && role !== 'owner' ? [[roleId, role]] : [])),
  );
  // The share for everyone is the one without a person and without a role.
  const everybody = shares.find(({ employeeId, roleId }) => !employeeId && !roleId)?.level ?? '';
  return {
    everybody: {
      id: EVERYBODY,
      kind: EVERYBODY,
      name: __('Everyone with access to reports'),
      own: everybody,
    } as Entry,
    roles: [...roles].map(([id, name]): Entry => ({ id, name, kind: 'roleId', own: ownOf('roleId', id) })),
    people: people
      .map(({ id, name, roleId }) => {
        const own = ownOf('employeeId', id);
        // With no own level, "editor" for the role and "viewer" for everyone, the result is
        // "editor". An own "blocked" wins over both. Someone without a role looks for an empty
        // string, which doesn't equal the null of a share that names no role.
        const effective = own || ownOf('roleId', roleId ?? '') || everybody;
        // `effective` serves the order of the list, while the select shows `own`. It comes from
        // the saved shares, so people don't change places while levels are being chosen.
        return { id, name, kind: 'employeeId' as const, own, effective: effective as ReportAccessLevel };
      })
      .toSorted(compareByAccessLevel('effective', ({ own }) => own === 'owner')),
  };
}

interface SharingFormProps {
  shares: Parameters<typeof useEntries>[0];
  canBeEdited: boolean;
  onSave: (changes: { employeeId?: string; roleId?: string; level: string | null }[]) => Promise<unknown>;
}

function SharingForm({ shares, canBeEdited, onSave }: SharingFormProps) {
  const { everybody, roles, people } = useEntries(shares);
  const search = usePickerSearch(useTeamEntries(people));
  // The search only narrows what is drawn. The people keep their order by access, and choices for
  // those it hides are still saved.
  const found = new Set(search.found.map(({ id }) => id));
  // Holds only the entries that were touched. An empty string is a real choice, going back to the
  // more general level, so it is read with `??` and compared with undefined.
  const [chosen, setChosen] = useState<Record<string, string>>({});
  // The kind is part of the key, because a person and a role could have the same id.
  const keyOf = ({ kind, id }: Entry) => `${kind} ${id}`;
  const row = (entry: Entry, usual?: string, picture?: ReactNode) => (
    <LevelRow
      key={keyOf(entry)}
      entry={entry}
      usual={usual}
      picture={picture}
      canBeEdited={canBeEdited}
      level={chosen[keyOf(entry)] ?? entry.own}
      onChange={(level) => setChosen({ ...chosen, [keyOf(entry)]: level })}
    />
  );
  // Leaves out untouched entries and those set back to their saved level, which also disables the
  // save button again. Changing person 5 from "viewer" to "Same as their role" gives `{
  // employeeId: '5', level: null }`. A change for everyone carries no id, just like its share.
  const changes = [everybody, ...roles, ...people].flatMap((entry) => {
    const level = chosen[keyOf(entry)];
    if (level === undefined || level === entry.own) return [];
    return [{ ...(entry.kind !== EVERYBODY && { [entry.kind]: entry.id }), level: level || null }];
  });

  return (
    <>
      <Modal.Body>
        <Modal.Body.Section>
          <ul>{row(everybody)}</ul>
          {roles.length > 0 && (
            <section className={group}>
              <Text as="h3" font="header-xs-semibold">
                {__('Roles')}
              </Text>
              <ul>{roles.map((role) => row(role, __('Same as everyone')))}</ul>
            </section>
          )}
          <section className={group}>
            <Text as="h3" font="header-xs-semibold">
              {__('People')}
            </Text>
            {search.isSearched && <PickerSearchFields search={search} />}
            <ul>
              {people
                .filter(({ id }) => found.has(id))
                .map((person) =>
                  row(person, __('Same as their role'), <EmployeeAvatar employeeId={person.id} size="s" />),
                )}
            </ul>
          </section>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button size="l" isDisabled={!changes.length} onAction={() => onSave(changes)}>
          {__('Save')}
        </Button>
      </Modal.Footer>
    </>
  );
}

/** Who may see, change and share a report or a folder. */
export default function SharingDialog({ match, closeModal }: RoutedModalProps) {
  const { kind, resourceId = '' } = match.params;
  // Any kind other than "folder" is treated as a report, here and in the texts below.
  const resourceType = kind === 'folder' ? REPORT_RESOURCE_KIND.FOLDER : REPORT_RESOURCE_KIND.REPORT;
  const { data, error, retry } = useReportingQuery(reports_getSharing, { resourceId, resourceType });
  // The result isn't used directly: `useEntries` takes the team from the store. The form waits for
  // this read, or it could open with an incomplete list.
  const team = useLoadOnMount(() => readEmployeeList());
  // Stays undefined until the permissions are known, so the refusal doesn't flash up while
  // loading.
  const isClosed = data && !data.getPermissions.canManage;

  async function save(changes: Parameters<SharingFormProps['onSave']>[0]) {
    await withOutcome(writeReporting(shareResource, { resourceId, resourceType, changes }), {
      done: __('Sharing settings saved.'),
      failed: __('We couldn’t save who has access. Please try again.'),
    });
    // Reached only once the write has settled. If the awaited call throws, the dialog stays open
    // with its choices.
    closeModal();
  }

  // The form comes first, as soon as shares, permission and team are there. Otherwise a failure is
  // shown before a refusal, and the spinner is left for when neither applies.
  return (
    <Modal isOpen title={kind === 'folder' ? __('Share folder') : __('Share report')} onClose={closeModal}>
      <Modal.Header />
      {data && !isClosed && !team.loading ? (
        <SharingForm
          shares={data.getSharedWith}
          canBeEdited={data.getPermissions.canBeEdited}
          onSave={save}
        />
      ) : (
        <Modal.Body>
          <Modal.Body.Section>
            {error ? (
              <LoadFailure onRetry={retry} />
            ) : isClosed ? (
              <Text>
                {kind === 'folder'
                  ? __('Only people who can manage this folder can share it.')
                  : __('Only people who can manage this report can share it.')}
              </Text>
            ) : (
              <PageSpinner />
            )}
          </Modal.Body.Section>
        </Modal.Body>
      )}
    </Modal>
  );
}
