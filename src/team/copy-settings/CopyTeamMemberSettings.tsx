/*
 * Provides the two-step dialog that the copy features share: choose a colleague, then confirm. The
 * parent component keeps the chosen id and shares it through a context, and the step follows from
 * that id, so the two can't disagree. List and Select each show their own modal in their own step
 * and nothing in the other. Choosing a row moves to confirmation, Back clears the id, and Copy
 * runs the caller's onApply and then closes. What is copied, and how it is previewed, is left to
 * the caller.
 */
import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import type { Employee } from '#src/core/entities/Employee.ts';
import { teamMemberMatcher } from '#src/core/entities/teamMemberMatcher.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { __ } from '#src/team/texts.ts';

/**
 * Keyed by team member id. The ids that move through the context and the lists are keys of this
 * record.
 */
type Dict = Readonly<Record<string, Employee>>;

interface Copying {
  teamMembersDict: Dict;
  /**
   * An empty string while no one is chosen.
   */
  selectedTeamMemberId: string;
  /** 0 is choosing a team member, 1 is confirming. */
  step: 0 | 1;
  onSelect: (id: string) => void;
  onBack: () => void;
  onClose: () => void;
  onApply: () => Promise<void>;
}

/**
 * The null default lets the hook below tell a missing provider from a real value.
 */
const CopyTeamMemberSettingsContext = createContext<Copying | null>(null);

export function useCopyTeamMemberSettingsContext(): Copying {
  const context = use(CopyTeamMemberSettingsContext);
  if (!context)
    throw new Error('useCopyTeamMemberSettingsContext must be used within a CopyTeamMemberSettingsContext');
  return context;
}

/**
 * Returns ids in the order of the record's entries. It reads the context, so it can be called just
 * from components inside the dialog.
 */
export function useFilteredTeamMemberIds(search: string) {
  const matches = teamMemberMatcher(search);
  return Object.entries(useCopyTeamMemberSettingsContext().teamMembersDict)
    .filter(([, member]) => matches(member))
    .map(([id]) => id);
}

const DAY = 24 * 60 * 60 * 1000;

/** People set up recently are listed first, since they are the most likely to be copied. */
export function groupTeamMembers(dict: Dict, ids: readonly string[], now = Date.now()) {
  // Ids without an entry are dropped first, which is what makes the non-null assertions on
  // dict[id] valid, here and in the rows drawn from these groups.
  const known = ids.filter((id) => dict[id]);
  // The comparison is strict, so a change exactly 24 hours ago is no longer recent. A missing or
  // unreadable updatedAt parses to NaN, which makes the comparison false and puts the person among
  // the others.
  const isRecent = (id: string) => Date.parse(dict[id]!.updatedAt) > now - DAY;
  return {
    recentlyUpdatedTeamMemberIds: known.filter(isRecent),
    allOtherTeamMemberIds: known.filter((id) => !isRecent(id)),
  };
}

interface CopyTeamMemberSettingsProps {
  teamMembersDict: Dict;
  onClose: () => void;
  /** The dialog closes when the promise resolves, and stays open if it rejects. */
  onApply: (member: Employee) => Promise<unknown>;
  /** Has to contain a `List` and a `Select`. */
  children: ReactNode;
}

/** Copies a colleague's settings: first choose the colleague, then check the settings. */
export function CopyTeamMemberSettings({
  teamMembersDict,
  onClose,
  onApply,
  children,
}: CopyTeamMemberSettingsProps) {
  const [selectedTeamMemberId, select] = useState('');
  // The context value is rebuilt when one of the listed dependencies changes. All four are needed:
  // without selectedTeamMemberId, for example, the step would stay at 0 and onApply would still
  // see no one chosen.
  const context = useMemo(
    (): Copying => ({
      teamMembersDict,
      selectedTeamMemberId,
      onClose,
      step: selectedTeamMemberId ? 1 : 0,
      onSelect: select,
      // Clearing the id is enough to return to the list, since the step is derived from it.
      onBack: () => select(''),
      async onApply() {
        // Both checks throw before the caller's onApply is reached, so it gets an existing member.
        // The second covers someone who dropped out of teamMembersDict between being chosen and
        // being confirmed.
        if (!selectedTeamMemberId) throw new Error('No selected team member');
        const member = teamMembersDict[selectedTeamMemberId];
        if (!member) throw new Error('Selected team member not found');
        // Waiting here keeps the dialog open during the copy. If the promise rejects, onClose is
        // skipped and the choice is kept, so the user can try again.
        await onApply(member);
        onClose();
      },
    }),
    [teamMembersDict, selectedTeamMemberId, onClose, onApply],
  );
  return <CopyTeamMemberSettingsContext value={context}>{children}</CopyTeamMemberSettingsContext>;
}

interface Head {
  title: string;
  description?: string;
}

/**
 * Without a label, both the heading and the section's accessible name are left out.
 */
function Members({ label, ids }: { label?: string; ids: readonly string[] }) {
  const { teamMembersDict, onSelect } = useCopyTeamMemberSettingsContext();
  // Avoids a heading above an empty list, for example when no one was updated recently.
  if (!ids.length) return null;
  return (
    <section aria-label={label}>
      {label && (
        <Text as="h3" font="body-s-semibold" css={{ paddingBlock: '[16px 4px]' }}>
          {label}
        </Text>
      )}
      <ul>
        {ids.map((id) => (
          <ListItem as="li" key={id} variant="lower" onAction={() => onSelect(id)}>
            <ListItem.Prefix leftSection={<EmployeeAvatar employeeId={id} size="m" />} />
            <ListItem.Content>
              <Text font="body-s-medium">{teamMembersDict[id]!.name}</Text>
              <Text font="body-xs-regular" color="neutralFaded">
                {teamMembersDict[id]!.title}
              </Text>
            </ListItem.Content>
          </ListItem>
        ))}
      </ul>
    </section>
  );
}

/**
 * The search text lives here and not in the parent, so it is lost when the list step is left; Back
 * shows the full list again.
 */
function Choices() {
  const { teamMembersDict } = useCopyTeamMemberSettingsContext();
  const [search, setSearch] = useState('');
  const ids = useFilteredTeamMemberIds(search);
  const { recentlyUpdatedTeamMemberIds: recent, allOtherTeamMemberIds: others } = groupTeamMembers(
    teamMembersDict,
    ids,
  );
  // The second group gets its heading if there is a first group to set it apart from; otherwise it
  // is a plain list. With no ids, the text depends on whether a search ruled everyone out or there
  // was no one to begin with.
  return (
    <>
      <ListSearch label={__('Name, email or phone')} value={search} onChange={setSearch} />
      {ids.length ? (
        <>
          <Members label={__('Recently updated')} ids={recent} />
          <Members label={recent.length ? __('All others') : undefined} ids={others} />
        </>
      ) : (
        <EmptyState
          about={search ? 'notFound' : 'people'}
          header={search ? __('No team member found') : __('No one to copy from')}
          description={
            search
              ? __('Try adjusting your search criteria')
              : __('No one else on your team has these settings yet.')
          }
        />
      )}
    </>
  );
}

function List({ title, description }: Head) {
  const { step, onClose } = useCopyTeamMemberSettingsContext();
  if (step) return null;
  return (
    <Modal isOpen compactHeader mobileHeight="full" title={title} onClose={onClose}>
      <Modal.Header description={description} />
      <Modal.Body>
        <Modal.Body.Section>
          <Choices />
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/**
 * The children are mounted once someone is chosen, so a preview inside can count on a non-empty
 * selectedTeamMemberId.
 */
function Select({ title, description, children }: Head & { children: ReactNode }) {
  const { step, onBack, onClose, onApply } = useCopyTeamMemberSettingsContext();
  if (!step) return null;
  return (
    <Modal isOpen compactHeader mobileHeight="full" title={title} onClose={onClose}>
      <Modal.Header description={description} />
      <Modal.Body>
        <Modal.Body.Section>{children}</Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={onBack}>
            {__('Back')}
          </Button>
          <Button onAction={onApply}>{__('Copy')}</Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

// Attached as properties so that callers can reach the parts and the context hook through one
// import.
CopyTeamMemberSettings.List = List;
CopyTeamMemberSettings.Select = Select;
CopyTeamMemberSettings.useContext = useCopyTeamMemberSettingsContext;
