/*
 * Lets a person create or change a custom segment in two steps, first its rules and then its name
 * and badge. Both drafts live here, so going back and forth loses nothing, and a size preview
 * follows the rules in either step. Saving creates a segment under an idempotency key or, if there
 * is an id, reads the stored segment again and joins it with the changes before writing. The
 * values at opening are kept as the baseline for that join and for the prompt about unsaved
 * changes.
 */
import { type ReactNode, useState } from 'react';
import { CombinedError } from 'urql';
import { __ } from '#src/clients/texts.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { focusFirstFormError, type SegmentFormProps, useLeaving } from './editorGuards.ts';
import { EditorFooter } from './editorParts.tsx';
import {
  areRulesComplete,
  haveRulesChanged,
  type Metric,
  newRuleGroup,
  readRuleGroups,
  type RuleGroup,
  ruleGroupsToSend,
  type SavedRuleGroup,
} from './ruleGroups.ts';
import { segmentBadgeColor } from './segmentBadges.ts';
import { createCustomSegment, hasSegmentNamed, updateCustomSegment } from './segmentDefinitions.ts';
import { detailsToSend, type SegmentDetails, validateSegmentDetails } from './segmentDetails.ts';
import { SegmentDetailsStep } from './SegmentDetailsStep.tsx';
import { SegmentRulesStep } from './SegmentRulesStep.tsx';
import { CustomSegmentSizePreviewQuery, SegmentDefinitionQuery } from './segments.graphql.ts';
import { useSaving } from './useSaving.ts';

/**
 * Goes with the size preview query, whose variables change as the rules are edited.
 */
const TYPING_PAUSE = 300;

interface SavedSegment {
  /**
   * Without an id the other values only prefill the form, and saving creates a new segment.
   */
  id?: string;
  name: string;
  badgeName?: string | null;
  badgeColor?: string | null;
  ruleGroups: readonly SavedRuleGroup[];
}

/**
 * Used both for the segment at opening and for the one read again before an update, so that the
 * two can be compared in the same shape. An empty or missing badge name means the badge is off.
 * With nothing saved, the editor starts with one new rule group.
 */
const readSegment = (saved: SavedSegment | undefined, metrics: readonly Metric[]) => ({
  groups: saved ? readRuleGroups(saved.ruleGroups, metrics) : [newRuleGroup()],
  details: {
    name: saved?.name ?? '',
    badgeEnabled: Boolean(saved?.badgeName),
    badgeName: saved?.badgeName ?? '',
    badgeColor: segmentBadgeColor(saved?.badgeColor),
  },
});

/**
 * Creating, updating and joining all use this form, so the join compares like with like.
 */
const toSentSegment = (details: SegmentDetails, groups: readonly RuleGroup[]) => ({
  ...detailsToSend(details),
  ruleGroups: ruleGroupsToSend(groups),
});
type SentSegment = ReturnType<typeof toSentSegment>;

interface CustomSegmentEditorProps extends SegmentFormProps {
  metrics: readonly Metric[];
  /** The id of the segment to change. Without it, a new one is created. */
  start?: SavedSegment;
  /** Shown below the rules. */
  children?: ReactNode;
}

export function CustomSegmentEditor({ metrics, start, children, ...form }: CustomSegmentEditorProps) {
  // Read once, when the editor mounts. Later changes to start or metrics don't touch it, so it
  // remains what the person began with. If it moved along with the props, the join and the unsaved
  // changes prompt would compare against the wrong baseline.
  const [initial] = useState(() => readSegment(start, metrics));
  const [groups, setGroups] = useState<readonly RuleGroup[]>(initial.groups);
  const [details, setDetails] = useState<SegmentDetails>(initial.details);
  const [step, setStep] = useState<'rules' | 'details'>('rules');
  const [showErrors, setShowErrors] = useState(false);
  // The last name the server refused as a duplicate.
  const [takenName, setTakenName] = useState<string>();
  const { prompt, finish } = useLeaving(form);
  const { isSaving, save } = useSaving();
  // Used for creating only. The callback lets the hook find out by name whether a segment already
  // exists.
  const withKey = useIdempotencyKey((lost: { name: string }) => hasSegmentNamed(lost.name));

  const isComplete = areRulesComplete(groups, metrics);
  const ruleGroups = ruleGroupsToSend(groups);
  // While the rules are incomplete there are no variables to ask with, so half-filled rules aren't
  // sent for a count.
  const audience = useNewestQuery(
    CustomSegmentSizePreviewQuery,
    isComplete ? { ruleGroups } : undefined,
    TYPING_PAUSE,
  );
  const errors = validateSegmentDetails(details);
  // The error lasts only while the trimmed name is the refused one. After "VIP" is refused, typing
  // "VIP 2" clears it, and returning to "VIP" brings it back without asking the server.
  if (details.name.trim() === takenName) errors.nameError = __('A segment with this name already exists');

  // The test is for a prefix, so that names of parts within the rule groups also get the label
  // "Rules".
  const joinWithStored = useJoinWithStored<SentSegment>((name) => ({
    label: name.startsWith('ruleGroups') ? __('Rules') : __('Segment name'),
  }));
  /** Returns nothing if the person wants to check the changes first. */
  async function update(id: string, mine: SentSegment) {
    // Reads the stored segment at the time of saving, because someone else may have changed it
    // since the editor opened.
    const { segment } = await readOrThrow(SegmentDefinitionQuery, { id });
    // The segment no longer exists, so this rejects and nothing is written. The error isn't a
    // CombinedError, so submit leaves it to save.
    if (!segment) throw GONE;
    const { details: stored, groups: storedGroups } = readSegment(segment, metrics);
    // Compares three versions: at opening, as edited here and as stored now. That is what tells a
    // change made here from one made elsewhere.
    const joined = await joinWithStored({
      before: toSentSegment(initial.details, initial.groups),
      mine,
      stored: toSentSegment(stored, storedGroups),
    });
    // If the join gives nothing, no update is sent and submit gets undefined.
    return joined && updateCustomSegment({ id, ...joined });
  }

  function refuse() {
    setShowErrors(true);
    focusFirstFormError();
  }
  // Hides the errors, so that the next step doesn't open with messages about fields not yet filled
  // in.
  function goTo(next: typeof step) {
    setShowErrors(false);
    setStep(next);
  }
  // Only the details are checked here. The rules need no second check: the details step opens only
  // when they are complete, and they can be edited only in the rules step.
  function submit() {
    if (Object.keys(errors).length) return refuse();
    // Taken before the request starts, so a refusal is tied to the name that was sent even if the
    // field has changed since.
    const input = toSentSegment(details, groups);
    const write = () =>
      start?.id
        ? update(start.id, input)
        : withKey(input, (idempotencyKey) => createCustomSegment({ ...input, idempotencyKey }));
    // Only an id finishes the editor. Undefined means the person wants to look at the joined
    // changes first, so the editor stays open with its draft.
    void save(
      () => write().then((id) => id !== undefined && finish(id)),
      (error) => {
        // Returning false leaves the error to save. A duplicate name is dealt with here instead:
        // it becomes an error of the name field, and true reports it as handled.
        if (!(error instanceof CombinedError) || error.graphQLErrors[0]?.extensions.code !== 'DUPLICATE_NAME')
          return false;
        setTakenName(input.name);
        refuse();
        return true;
      },
    );
  }

  return (
    <>
      {step === 'rules' ? (
        <SegmentRulesStep
          mode={start?.id ? 'edit' : 'create'}
          groups={groups}
          metrics={metrics}
          showErrors={showErrors}
          onChange={setGroups}
        >
          {children}
        </SegmentRulesStep>
      ) : (
        <SegmentDetailsStep
          details={details}
          errors={showErrors ? errors : {}}
          onChange={(changes) => setDetails({ ...details, ...changes })}
          onSubmit={submit}
        />
      )}
      <EditorFooter audience={audience} sizeField={form.sizeField}>
        <Button variant="secondary" onAction={step === 'rules' ? form.closeModal : () => goTo('rules')}>
          {step === 'rules' ? __('Cancel') : __('Back')}
        </Button>
        {step === 'rules' ? (
          <Button onAction={isComplete ? () => goTo('details') : refuse}>{__('Next')}</Button>
        ) : (
          <Button isPending={isSaving} onAction={submit}>
            {__('Save')}
          </Button>
        )}
      </EditorFooter>
      <UnsavedChangesPrompt
        promptWhen={haveRulesChanged(initial.groups, groups) || !deepEqual(initial.details, details)}
        {...prompt}
      />
    </>
  );
}
