/*
 * Shows a sample client in a drawer with a menu on one side and the notes or files on the other.
 * The entries are read after the first render and then live in this component's state: the
 * composer puts new ones in front, hiding takes one out, and the files are derived from them. Wide
 * screens show both sides at once, while mobile shows one, depending on whether a tab is set. The
 * chosen answers go to the composer and decide how its requests turn out.
 */
import { use, useEffect, useState } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  DrawerActions,
  DrawerActionsOuterContainer,
  DrawerBackButton,
  DrawerCloseButton,
} from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerFeedHeader, DrawerFeedSeparatorWrapper } from '#src/shared-ui/drawer/drawerFeedBlocks.tsx';
import { DrawerFeedLayout } from '#src/shared-ui/drawer/DrawerFeedLayout.tsx';
import { DrawerMenu } from '#src/shared-ui/drawer/DrawerMenu.tsx';
import { DrawerLeftSection, DrawerMiddleSection } from '#src/shared-ui/drawer/drawerSections.tsx';
import { DrawerClientHeaderSkeleton } from '#src/shared-ui/drawer/drawerSkeletons.tsx';
import { DrawerStatisticBar, DrawerStatisticItem } from '#src/shared-ui/drawer/drawerStatistics.tsx';
import { FeedInput } from '#src/shared-ui/feeds/FeedInput.tsx';
import { FeedInputSkeleton } from '#src/shared-ui/feeds/feedInputParts.tsx';
import { FeedItem } from '#src/shared-ui/feeds/FeedItem.tsx';
import { FileItem } from '#src/shared-ui/files/FileItem.tsx';
import { fileTypeOf } from '#src/shared-ui/files/validateFile.ts';
import { LegacyAvatar } from '#src/shared-ui/legacy-basics/LegacyAvatar.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { ErrorPlaceholder } from '#src/shared-ui/loading/ErrorPlaceholder.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { type Answers, type Entry, readEntries } from './demoFeed.ts';
import { FeedComposer } from './FeedComposer.tsx';
import { FeedEntry } from './FeedEntry.tsx';

/**
 * The menu header on mobile and the bar on wide screens share these. The qaType doubles as the
 * React key in the bar, so it must be unique.
 */
const STATISTICS = [
  { title: 'Points', value: 1234, qaType: 'points' },
  { title: 'Appointments', value: 31, qaType: 'appointments' },
  { title: 'No-shows', value: 0, qaType: 'no-shows' },
];
/**
 * These values must match the Answers type, because the select's onChange casts its value without
 * a check.
 */
const ANSWERS = ['normal', 'slow', 'failing'].map((value) => ({ value, label: value }));

export default function FeedDrawer({ tab }: { tab?: string }) {
  const { closeDrawer } = use(DrawerContext);
  const { redirectToInDrawer } = useDrawerNavigation();
  const isMobile = useIsMobile();
  // Undefined means not loaded yet and drives the skeletons; an empty array means loaded, with
  // nothing to show.
  const [entries, setEntries] = useState<Entry[]>();
  const [hasFailed, setHasFailed] = useState(false);
  const [answers, setAnswers] = useState<Answers>('normal');

  useEffect(() => {
    // Runs after the first render and again when Retry sets hasFailed back to false. A success
    // leaves hasFailed as it was, so the entries are not read a second time and local changes to
    // them stay.
    if (!hasFailed) readEntries().then(setEntries, () => setHasFailed(true));
  }, [hasFailed]);

  // Called without a name it leads to the address without a tab, which is how the back button on
  // mobile returns to the menu.
  const show = (name = '') => redirectToInDrawer(`/demo-feed/${name}`);
  // Any other tab, or none, counts as notes.
  const showsFiles = tab === 'files';
  // Being derived from the entries, the files follow them: sending a note adds its files, and
  // hiding an entry removes them.
  const files = entries?.flatMap((entry) => entry.files) ?? [];
  const close = <DrawerCloseButton onAction={closeDrawer} />;

  // On mobile this is a screen of its own, so it carries its own close button and the statistics
  // that the feed shows on wide screens. Notes is not marked active there, since the menu is
  // visible only while no tab is chosen. The suffixes stay empty until the entries have loaded, so
  // no false 0 appears.
  const overview = (
    <DrawerLeftSection maxWidth="320" background="page-faded">
      {isMobile && (
        <DrawerActionsOuterContainer>
          <DrawerActions justifyContent="flex-end">{close}</DrawerActions>
        </DrawerActionsOuterContainer>
      )}
      {entries ? <Head /> : <DrawerClientHeaderSkeleton />}
      <Core padding={isMobile ? '24-se-24-se' : '8-0-0-0'}>
        <DrawerMenu>
          {isMobile && <DrawerMenu.Header loading={!entries} statistics={STATISTICS} />}
          <DrawerFeedLayout.Menu aria-label="Sections">
            <DrawerFeedLayout.MenuItem
              icon={NotepadIcon}
              active={!isMobile && !showsFiles}
              suffix={entries?.length}
              onAction={() => show('notes')}
            >
              Notes
            </DrawerFeedLayout.MenuItem>
            <DrawerFeedLayout.MenuItem
              icon={FileIcon}
              active={showsFiles}
              suffix={entries && files.length}
              onAction={() => show('files')}
            >
              Files
            </DrawerFeedLayout.MenuItem>
          </DrawerFeedLayout.Menu>
        </DrawerMenu>
      </Core>
      <Core padding="0-24-24-24" css={{ marginBlockStart: 'auto' }}>
        <FeedInput.Select
          name="answers"
          label="Answers"
          value={answers}
          options={ANSWERS}
          onChange={(value) => setAnswers(value as Answers)}
        />
      </Core>
    </DrawerLeftSection>
  );

  // The order of the checks matters. After a failed read the entries are still undefined, so
  // testing them first would show skeletons for good. Retry clears hasFailed, which brings the
  // skeletons back and makes the effect read again. Beyond the second check the entries are known
  // to be loaded.
  function content() {
    if (hasFailed)
      return <ErrorPlaceholder noBackground btnText="Retry" btnAction={() => setHasFailed(false)} />;
    if (!entries)
      return [
        <FeedInputSkeleton key="input" />,
        ...[0, 1, 2].map((key) => <FeedItem.Skeleton key={key} qaType="entry-skeleton" />),
      ];
    if (showsFiles) {
      return files.map(({ name, url }, index) => (
        <FileItem
          key={index}
          title={name}
          url={url}
          isImage={name.endsWith('.png')}
          fileType={fileTypeOf(name)}
        />
      ));
    }
    // The updater form in onSent adds the entry to the list as it stands when sending ends, not as
    // it was when it began. New entries go first.
    return (
      <>
        <FeedComposer answers={answers} onSent={(entry) => setEntries((all = []) => [entry, ...all])} />
        {entries.map((entry) => (
          <FeedEntry
            key={entry.id}
            entry={entry}
            onHide={() => setEntries(entries.filter((one) => one !== entry))}
          />
        ))}
      </>
    );
  }

  // The statistics bar is left out after a failed read, and on mobile, where the menu header has
  // the figures. A negative order moves the back button ahead of the title without changing the
  // markup order.
  const feed = (
    <DrawerMiddleSection maxWidth="none" qaType="feed">
      <DrawerFeedHeader feedTitle={showsFiles ? 'Files' : 'Notes'} qaType="feed-header">
        {isMobile && <DrawerBackButton css={{ order: -1 }} onAction={() => show()} />}
        {close}
      </DrawerFeedHeader>
      {!isMobile && !hasFailed && (
        <DrawerStatisticBar isLoading={!entries}>
          {STATISTICS.map(({ value, ...statistic }) => (
            <DrawerStatisticItem key={statistic.qaType} statistic={value} {...statistic} />
          ))}
        </DrawerStatisticBar>
      )}
      <Core padding={isMobile ? '16-se-32-se' : '16-24-32-24'}>
        <DrawerFeedSeparatorWrapper>{content()}</DrawerFeedSeparatorWrapper>
      </Core>
    </DrawerMiddleSection>
  );

  // On mobile exactly one side is drawn: the menu without a tab, the feed with one. On wide
  // screens both conditions hold whatever the tab is.
  return (
    <Drawer isOpen layout="menu" aria-label="Chloé Dubois" onClose={closeDrawer}>
      <DrawerFeedLayout>
        {(!isMobile || !tab) && overview}
        {(!isMobile || tab) && feed}
      </DrawerFeedLayout>
    </Drawer>
  );
}

/**
 * FeedDrawer above may use this constant because it reads it only while rendering, after the whole
 * module has been evaluated.
 */
const Head = () => (
  <Core flex="column" alignItems="center" padding="32-0-0-0">
    <LegacyAvatar name="Chloé Dubois" size="88" />
    <Text as="h2" font="header-m-semibold" css={{ marginBlockStart: '150' }}>
      Chloé Dubois
    </Text>
    <Text color="neutralFaded">Client since June 2023</Text>
  </Core>
);
