/*
 * Shows the automated messages of a business in sections, under a rail of tabs that follows the
 * scrolling. The cards are drawn from the Redux store, while the read started here supplies only
 * the error and the retry. Types found in the store are split into sections, and within a section
 * into those that get a card of their own and those still waiting behind the Create new card. The
 * modal routes stand beside the page frame, so they are mounted whether the list is loading,
 * failed or shown.
 */
import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { fetchSupportedNotificationTypes } from '#src/communication/shared/clientNotificationsApi.ts';
import { __ } from '#src/communication/texts.ts';
import { isMadeHere } from '#src/communication/wire.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useSectionInView } from '#src/shared-ui/editor/useSectionInView.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { AutomatedMessageCard, cardGrid, CreateNewCard } from './AutomatedMessageCard.tsx';
import { AutomationPerformance } from './AutomationPerformance.tsx';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';
import { clientNotificationTypesSelectors } from './notificationTypeSelectors.ts';
import { hasChannel, MESSAGE_SECTIONS } from './messageTypes.ts';
import { ConfirmAutomaticTopUpDisableModal, MessagingBalance } from './MessagingBalance.tsx';
import { configure } from './typeActions.ts';
import { DisableMessageModal, RemoveMessageModal } from './typeQuestions.tsx';

const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '500' });
/**
 * The scroll margin keeps 72px free above a section that is scrolled to, so its heading doesn't
 * end up under the sticky tabs.
 */
const section = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '250',
  scrollMarginBlockStart: '[72px]',
});

/** Reminders and milestones are listed only once somebody has made them. */
const isListed = (type: AutomatedMessageType) => !isMadeHere(type.id) || type.wasEverConfigured;

/**
 * Cards follow the order of ids in MESSAGE_SECTIONS, not the order in the store. An id with no
 * usable type yields an empty array, which flatMap drops: for ids A, B and C with B missing, known
 * is A and C. A section left with nothing loses both its tab and its block.
 */
function Sections({ types }: { types: readonly AutomatedMessageType[] }) {
  // Wraps the sections that useSectionInView works on. Each one carries its key in data-section,
  // and the tabs use the same keys, so the two must stay equal.
  const page = useRef<HTMLDivElement>(null);
  // A type of message that no channel can carry isn't offered to this business.
  const sections = MESSAGE_SECTIONS.map(({ types: ids, ...section }) => ({
    ...section,
    known: ids.flatMap((id) => types.find((type) => type.id === id && hasChannel(type)) ?? []),
  })).filter(({ known }) => known.length);
  const { activeSection, navigateToSection } = useSectionInView<string>(page, MESSAGE_SECTIONS[0]!.key);
  return (
    <>
      <TabRail
        isSticky
        aria-label={__('Automated messages')}
        renderPanel="none"
        overflow="none"
        selectedKey={activeSection}
        onSelectionChange={(key) => navigateToSection(String(key))}
      >
        {sections.map(({ key, title }) => (
          <TabRail.Tab key={key} title={title()} />
        ))}
      </TabRail>
      <div ref={page} className={column}>
        {sections.map(({ key, title, description, known }) => {
          // The first type in the section that isn't listed yet. With A configured and B and C
          // not, A gets a card and Create new opens B; once B has been configured, it opens C.
          // When all are listed, next is undefined and the card disappears.
          const next = known.find((type) => !isListed(type));
          return (
            <section key={key} className={section} data-section={key} aria-label={title()}>
              <div>
                <Text as="h2" font="header-s-semibold">
                  {title()}
                </Text>
                <Text font="body-s-regular" color="neutralFaded">
                  {description()}
                </Text>
              </div>
              <div className={cardGrid}>
                {known.filter(isListed).map((type) => (
                  <AutomatedMessageCard key={type.id} type={type} />
                ))}
                {next && <CreateNewCard onAction={() => configure(next.id)} />}
              </div>
            </section>
          );
        })}
      </div>
    </>
  );
}

/**
 * Uses the same grid as the real cards, so the placeholders fall into the same columns.
 */
const Waiting = () => (
  <div className={cardGrid} aria-busy data-qa="skeleton">
    {[1, 2, 3, 4].map((index) => (
      <Skeleton key={index} css={{ borderRadius: 'l', minHeight: '[200px]' }} />
    ))}
  </div>
);

export default function AutomatedMessagesPage() {
  // Stored types are checked before the error, so a failed read doesn't replace cards that can
  // already be shown. The failure appears only when there are none.
  const types = useSelector(clientNotificationTypesSelectors.getAllClientNotificationTypes);
  const { error, retry } = useNewestRead('types', fetchSupportedNotificationTypes);
  // Without access to reports the performance section isn't mounted at all, so its widgets ask for
  // nothing.
  const { accessReports } = usePermissions();
  return (
    <>
      <PageFrame qaType="automated-messages">
        <PageHead qaType="page-header" title={__('Automated messages')} />
        <MessagingBalance />
        {accessReports && <AutomationPerformance />}
        {types.length ? (
          <Sections types={types} />
        ) : error ? (
          <LoadFailure error={error} onRetry={retry} />
        ) : (
          <Waiting />
        )}
      </PageFrame>
      <DisableMessageModal.Route />
      <ConfirmAutomaticTopUpDisableModal.Route />
      <RemoveMessageModal.Route />
      <CutUnknownWords />
    </>
  );
}
