/*
 * Shows the start of the client's latest note, with its author, date and number of files, and a
 * link to the notes tab. One read supplies the rows, and from its result the component chooses
 * between a placeholder, an offer to retry, the note and nothing at all.
 */
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { joinDetails, MissingPart, TabSection } from '#src/clients/drawer/drawerBlocks.tsx';
import { useAuthorNames } from '#src/clients/drawer/useEmployeesForItems.ts';
import { usePages } from '#src/clients/drawer/usePages.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { truncateText } from '#src/core/values/truncate.ts';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { readNotePage } from './notesApi.ts';

/** A section of the overview, unless the client has no note. */
export function LatestNote() {
  const { client, openTab } = useOpenedClient();
  const { day } = useBusinessFormats();
  const { rows, loading, error, retry } = usePages(() => readNotePage(client.id, undefined, 1), [client.id]);
  // Stands before the early return below, as hooks have to run in the same order at every render.
  // It therefore has to accept rows that are still undefined.
  const nameOf = useAuthorNames(rows);
  const note = rows?.[0];
  // A refusal by the service isn't treated as a failure, so the section stays away instead of
  // offering a retry.
  const hasFailed = Boolean(error) && !refusalOf(error);
  // Only the first load shows the placeholder. While known rows are loaded again, the old note
  // remains visible.
  const isAwaited = !rows && loading;
  // An empty list without an error ends here. With a failure, the section stays so that the person
  // can retry.
  if (!note && !hasFailed && !isAwaited) return null;
  return (
    <TabSection
      title={__('Latest note')}
      action={<Link text={__('All notes')} font="body-s-medium" onAction={() => openTab('/notes')} />}
    >
      {isAwaited && <Skeleton height={64} />}
      {hasFailed && <MissingPart onRetry={retry} />}
      {note && (
        <Callout
          variant="accent"
          icon={NotepadIcon}
          description={
            <>
              <Text as="span" dir="auto" overflow="break" css={{ display: 'block' }}>
                {truncateText(note.body, 240)}
              </Text>
              <Text as="span" font="body-xs-regular">
                {joinDetails(
                  nameOf(note.employeeId),
                  day(note.displayAt),
                  note.noteAttachments.length > 0 &&
                    n__('%{count} file', '%{count} files', note.noteAttachments.length),
                )}
              </Text>
            </>
          }
        />
      )}
    </TabSection>
  );
}
