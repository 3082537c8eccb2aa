// The content of the three segment modals. Each loads its data, then shows an editor.
import { type ReactNode, useMemo } from 'react';
import { CLIENT_SEGMENTS_PATH } from '#src/clients/paths.ts';
import { wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { CustomSegmentEditor } from './CustomSegmentEditor.tsx';
import { type SegmentFormProps, useMetricsMismatchGuard } from './editorGuards.ts';
import { EditorBody, EditorWaiting } from './editorParts.tsx';
import { PredefinedSegmentEditor } from './PredefinedSegmentEditor.tsx';
import { findMismatch, offeredMetrics } from './ruleGroups.ts';
import { type EditedSegment, isPredefinedSegmentType } from './segmentDefinitions.ts';
import { SegmentDefinitionQuery, SegmentMetricGroupsQuery } from './segments.graphql.ts';

/**
 * `metrics` stays undefined until the answer arrives, and the rest of the query state goes to
 * EditorWaiting as a question. The memo returns the same list while `data` is unchanged, so
 * SavedRules doesn't search for mismatches again on each render.
 */
function useMetrics() {
  const { data, ...state } = useNewestQuery(SegmentMetricGroupsQuery, {});
  return { metrics: useMemo(() => data && offeredMetrics(data.metricGroups), [data]), ...state };
}

export function CreateSegmentForm(form: SegmentFormProps) {
  const { metrics, ...question } = useMetrics();
  if (!metrics) return <EditorWaiting title={__('Create custom segment')} questions={[question]} />;
  return <CustomSegmentEditor {...form} metrics={metrics} />;
}

interface LoadedSegmentProps {
  segmentId: string;
  title: string;
  /**
   * Called only once the segment is there, so the editors inside can take their starting values
   * from it at once.
   */
  children: (segment: EditedSegment) => ReactNode;
}

/**
 * No data yet means waiting or failure, which EditorWaiting gets as a question. Data with an empty
 * `segment` means the query was answered but there is no such segment, so that case gets its own
 * message.
 */
function LoadedSegment({ segmentId, title, children }: LoadedSegmentProps) {
  const { data, ...question } = useNewestQuery(SegmentDefinitionQuery, { id: segmentId });
  if (!data) return <EditorWaiting title={title} questions={[question]} />;
  if (data.segment) return children(data.segment);
  return (
    <EditorBody title={title}>
      <EmptyState about="notFound" isWhole header={__('This segment no longer exists')} />
    </EditorBody>
  );
}

interface SavedRulesProps extends SegmentFormProps {
  segment: EditedSegment;
  action: 'edit' | 'duplicate';
  /**
   * Not picked out by SavedRules, so it travels inside `form` to CustomSegmentEditor.
   */
  children?: ReactNode;
}

function SavedRules({ segment, action, ...form }: SavedRulesProps) {
  const { metrics, ...question } = useMetrics();
  const mismatch = useMemo(() => metrics && findMismatch(segment.ruleGroups, metrics), [segment, metrics]);
  // Has to run before the early return below, since hooks need the same order on each render.
  // Until the metrics arrive, `mismatch` is undefined.
  useMetricsMismatchGuard(mismatch, segment, action, form.closeModal);

  const isEdit = action === 'edit';
  // A mismatch keeps the waiting view in place. The rule editor is therefore not mounted with
  // rules that name a metric or condition missing from the offered ones.
  if (!metrics || mismatch)
    return (
      <EditorWaiting
        title={isEdit ? __('Edit custom segment') : __('Create custom segment')}
        questions={[question]}
      />
    );
  // A copy gets no badge, because its members would have the same badge twice.
  const start = isEdit
    ? segment
    : { name: __('%{name} (copy)', { name: segment.name }), ruleGroups: segment.ruleGroups };
  return <CustomSegmentEditor {...form} metrics={metrics} start={start} />;
}

/**
 * The title shown while loading is the one SavedRules uses for a copy, so it doesn't change
 * between the two waiting steps.
 */
export const DuplicateSegmentForm = ({ segmentId, ...form }: SegmentFormProps & { segmentId: string }) => (
  <LoadedSegment segmentId={segmentId} title={__('Create custom segment')}>
    {(segment) => <SavedRules {...form} segment={segment} action="duplicate" />}
  </LoadedSegment>
);

export interface EditSegmentFormProps extends SegmentFormProps {
  segmentId: string;
  /** Offered for a predefined segment, for people who need more than its settings. */
  onCustomize?: (segmentId: string) => void;
  withClientSegmentsLink?: boolean;
}

export function EditSegmentForm({
  segmentId,
  onCustomize,
  withClientSegmentsLink,
  ...form
}: EditSegmentFormProps) {
  // Stays falsy when the link isn't wanted, so the checks below leave out the wrapper as well and
  // no empty row appears.
  const toPage = withClientSegmentsLink && (
    <LinkButton linkTo={CLIENT_SEGMENTS_PATH}>{__('Manage client segments')}</LinkButton>
  );
  const customize = onCustomize && (
    <LinkButton onAction={() => onCustomize(segmentId)}>{__('Customize as a new segment')}</LinkButton>
  );
  // The kind of segment is known only after loading, hence the neutral title. A predefined segment
  // gets its settings editor with both links; any other goes through SavedRules, which gets the
  // page link but not the offer to customize.
  return (
    <LoadedSegment segmentId={segmentId} title={__('Edit segment')}>
      {(segment) =>
        isPredefinedSegmentType(segment.predefinedType) ? (
          <PredefinedSegmentEditor {...form} name={segment.name} type={segment.predefinedType}>
            {(customize || toPage) && (
              <div className={wrappingRow}>
                {customize}
                {toPage}
              </div>
            )}
          </PredefinedSegmentEditor>
        ) : (
          <SavedRules {...form} segment={segment} action="edit">
            {toPage && <div>{toPage}</div>}
          </SavedRules>
        )
      }
    </LoadedSegment>
  );
}
