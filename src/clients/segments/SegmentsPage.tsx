/*
 * Shows the client segments page: a head with actions, a standard and a custom section under
 * shared tabs, and the routes of the segment modals. One query feeds both sections, and its state
 * decides between skeletons, lists and a failure message. The page frame's element is shared
 * through a ref, so the tabs can watch which section is in view as that element scrolls.
 */
import { useRef } from 'react';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { CLIENT_SEGMENTS_PATH } from '#src/clients/paths.ts';
import { useMaySendBlast, beginCampaign } from '#src/clients/shared/beginCampaign.ts';
import {
  BaseCreateSegmentModal,
  BaseDuplicateSegmentModal,
  BaseEditSegmentModal,
} from '#src/clients/shared/segmentModals.tsx';
import { __ } from '#src/clients/texts.ts';
import { PREDEFINED_SEGMENT_TYPES } from '#src/clients/wire.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import type { SegmentDefinitionListQueryQuery } from '#src/core/graphql/types.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { reloadApp } from '#src/core/routing/reloadApp.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { SegmentDefinitionListQuery } from './segments.graphql.ts';
import { SEGMENTS_TAB, SegmentsTabs } from './SegmentsTabs.tsx';
import { ClientsListSkeleton, StandardSegmentsList } from './StandardSegmentsList.tsx';

const SegmentsOptionsMenu = () => (
  <ActionsMenu
    variant="secondary"
    label={__('Options')}
    actions={[
      { key: 'send-blast', label: __('Send a blast'), onAction: () => beginCampaign('client-segments') },
    ]}
  />
);

const SegmentsErrorPlaceholder = ({ qaType }: { qaType?: string }) => (
  <LoadFailure
    qaType={qaType}
    headers={{ failed: __('Unable to load data') }}
    action={{
      text: __('Refresh page'),
      qaType: 'error-placeholder-retry',
      // Goes back to the segments path through reloadApp; the list query is not simply repeated.
      onAction: () => reloadApp({ pathname: CLIENT_SEGMENTS_PATH, resetNativeApp: false }),
    }}
  />
);

// High enough to scroll the last section to the top. The first section then leaves the view, so its return is noticed.
const lastSection = css({ minHeight: '[calc(100dvh - 140px)]' });

/**
 * Shared by the button in the head and the one in the empty custom section, so both open the same
 * modal.
 */
const create = () => BaseCreateSegmentModal.navigateTo();
/**
 * The id is encoded to stay a single path segment: "a/b" becomes "a%2Fb".
 */
const customize = (id: string) => redirectTo(`${CLIENT_SEGMENTS_PATH}/duplicate/${encodeURIComponent(id)}`);

/**
 * The permission to send a blast only decides on the options menu. Adding a segment is offered
 * either way.
 */
function Head() {
  const maySendBlast = useMaySendBlast();
  return (
    <PageHead title={__('Client segments')}>
      {maySendBlast && <SegmentsOptionsMenu />}
      <HeadButton onAction={create}>{__('Add segment')}</HeadButton>
    </PageHead>
  );
}

const NoCustomSegments = () => (
  <EmptyState
    about="people"
    header={__('Create a custom segment')}
    description={__('Build dynamic segments that automatically update as your client list grows')}
    action={{ text: __('Add segment'), onAction: create }}
  />
);

/** Without data they are still loading. */
function Sections({ data }: { data?: SegmentDefinitionListQueryQuery }) {
  // Its length is read only once data is there. Otherwise a list that is still loading could pass
  // for an empty one and show the invitation to create a segment.
  const custom = nodesOf(data?.customSegmentDefinitions);
  // Each section sits in a trigger with the same tab key, which reports to the tabs whether it is
  // in view. The standard skeleton has one row per predefined type, close to the height of the
  // list that replaces it. The custom section is either loading, filled or empty, and only then
  // shows its empty state.
  return (
    <>
      <SegmentsTabs />
      <SegmentsTabs.VisibilityTrigger tabKey={SEGMENTS_TAB.STANDARD}>
        <SegmentsTabs.Section tabKey={SEGMENTS_TAB.STANDARD} title={__('Standard segments')}>
          {data ? (
            <StandardSegmentsList segments={nodesOf(data.standardSegmentDefinitions)} />
          ) : (
            <ClientsListSkeleton rows={PREDEFINED_SEGMENT_TYPES.length} />
          )}
        </SegmentsTabs.Section>
      </SegmentsTabs.VisibilityTrigger>
      <div className={lastSection}>
        <SegmentsTabs.VisibilityTrigger tabKey={SEGMENTS_TAB.CUSTOM}>
          <SegmentsTabs.Section tabKey={SEGMENTS_TAB.CUSTOM} title={__('Custom segments')}>
            {!data && <ClientsListSkeleton />}
            {data &&
              (custom.length ? <StandardSegmentsList isCustom segments={custom} /> : <NoCustomSegments />)}
          </SegmentsTabs.Section>
        </SegmentsTabs.VisibilityTrigger>
      </div>
    </>
  );
}

/**
 * With forceLoading the sections get no data and keep their skeletons even after the query has
 * answered. A failed query still shows the failure.
 */
export default function SegmentsPage({ forceLoading }: { forceLoading?: boolean }) {
  const { data, hasFailed } = useClientQuery(SegmentDefinitionListQuery, {});
  // Must go to both the page frame and the observer: the frame fills it with its element, and the
  // observer measures visibility against that element.
  const scroller = useRef<HTMLDivElement>(null);

  // The head and the modal routes stand outside the failure check, so they stay mounted when the
  // list can't be loaded.
  return (
    <>
      <PageFrame ref={scroller}>
        <Head />
        {hasFailed ? (
          <SegmentsErrorPlaceholder qaType="segments-error" />
        ) : (
          <SegmentsTabs.Provider>
            <SegmentsTabs.Observer rootRef={scroller}>
              <Sections data={forceLoading ? undefined : data} />
            </SegmentsTabs.Observer>
          </SegmentsTabs.Provider>
        )}
      </PageFrame>
      <BaseCreateSegmentModal.Route />
      <BaseEditSegmentModal.Route onCustomize={customize} isOnSegmentsPage />
      <BaseDuplicateSegmentModal.Route />
    </>
  );
}
