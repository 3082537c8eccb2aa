/*
 * Lists the first-step guides in a drawer, with their progress and the actions to start, skip or
 * finish each one. Guides loads the list and hands its reload to every row, which calls it after a
 * successful skip or completion. Starting a guide takes another path: once the server has accepted
 * it, the guide's id goes into the shared tooltip store, from which GuidesCompanion runs the tour,
 * and the browser moves to the page where the guide begins.
 */
import { navigateTo } from '#src/core/routing/navigation.ts';
import { CheckCircleFilledIcon } from '#src/design-icons/CheckCircleFilledIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { SetUpDrawer } from '#src/engagement/checklists/SetUpDrawer.tsx';
import { onboardingChecklistDrawerUrl } from '#src/engagement/paths.ts';
import { __, p__ } from '#src/engagement/texts.ts';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { PaymentsPromoCard } from '#src/payment-processing/shared/PaymentsPromoCard.tsx';
import { useLacksCardPayments } from '#src/payment-processing/shared/useLacksCardPayments.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useGuideTooltips } from '#src/shared-ui/onboarding/guideTooltips.ts';
import {
  GUIDE_NUMBER_ICONS,
  GuideLinkButton,
  GuidesListSkeleton,
  GuidesProgressHeader,
} from './guideParts.tsx';
import { GUIDE_WORDS } from './guideWords.ts';
import { useCompleteGuide, useSkipGuide, useStartGuide } from './guideWrites.ts';
import { type OnboardingGuide, useOnboardingGuides } from './useOnboardingGuides.ts';

const list = css({ display: 'grid', gap: '100' });
/**
 * The zero minimum lets the middle column shrink below the width of its content, so long texts
 * wrap instead of pushing the menu out of the row.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: '[auto minmax(0, 1fr) auto]',
  alignItems: 'start',
  gap: '150',
  padding: '200',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
});
const actions = css({ display: 'flex', flexWrap: 'wrap', gap: '100', marginBlockStart: '150' });

/**
 * Skipped counts as finished for the progress and for choosing the next guide. The row itself asks
 * for COMPLETED alone, so a skipped guide can still be started.
 */
const isFinished = ({ status }: OnboardingGuide) => status === 'COMPLETED' || status === 'SKIPPED';

function Guide({
  guide,
  place,
  isNext,
  reload,
}: {
  guide: OnboardingGuide;
  /**
   * Counts from zero, as the index into GUIDE_NUMBER_ICONS: place 0 shows the number 1.
   */
  place: number;
  isNext: boolean;
  reload: () => unknown;
}) {
  const startGuide = useStartGuide();
  const skipGuide = useSkipGuide();
  const completeGuide = useCompleteGuide();
  const { title, description, path, pathWithoutServices } = GUIDE_WORDS[guide.type];
  const input = { guideId: guide.id };
  const isDone = guide.status === 'COMPLETED';
  const NumberIcon = GUIDE_NUMBER_ICONS[place]!;
  // The error has already been shown.
  const andReload = (write: Promise<unknown>) => write.then(reload, () => {});

  // Also runs for "Continue", so a guide that has already been started is sent to the server
  // again.
  async function start() {
    try {
      await startGuide(input);
    } catch {
      // Stay in the drawer: neither the tour nor the navigation may begin for a guide that the
      // server hasn't started.
      return;
    }
    // Set before navigating, so the tour already knows its guide when the new page appears.
    // Clearing the tooltip keeps a tip of the previous guide from lingering there.
    useGuideTooltips.setState({ guideId: guide.id, activeGuideTooltip: undefined });
    // Also false for a guide that has no SERVICE_ADDED item at all. Such a guide starts at
    // pathWithoutServices if its words define one, and otherwise at path.
    const hasServices = guide.items.some(({ type, completedAt }) => type === 'SERVICE_ADDED' && completedAt);
    navigateTo((!hasServices && pathWithoutServices) || path);
  }

  // The status decides the actions. A completed guide has none, a skipped one can only be started,
  // and a started one offers "Continue", "Skip" and, in the menu, "Mark as done".
  return (
    <li className={row}>
      {isDone ? <CheckCircleFilledIcon size="l" color="positive" /> : <NumberIcon size="l" color="accent" />}
      <div>
        <Text as="h3" font="body-m-semibold">
          {title()}
        </Text>
        <Text color="neutralFaded">
          {isDone && p__('step', 'Done')}
          {guide.status === 'SKIPPED' && __('Skipped')}
          {!isFinished(guide) && description()}
        </Text>
        {!isDone && (
          <div className={actions}>
            <Button
              variant={isNext ? 'primary' : 'secondary'}
              aria-label={__('Start: %{name}', { name: title() })}
              onAction={start}
            >
              {guide.status === 'STARTED' ? __('Continue') : __('Start')}
            </Button>
            {guide.status !== 'SKIPPED' && (
              <Button
                variant="tertiary"
                aria-label={__('Skip: %{name}', { name: title() })}
                onAction={() => andReload(skipGuide(input))}
              >
                {__('Skip')}
              </Button>
            )}
          </div>
        )}
      </div>
      {guide.status === 'STARTED' && (
        <ActionsMenu
          label={title()}
          actions={[{ label: __('Mark as done'), onAction: () => andReload(completeGuide(input)) }]}
        />
      )}
    </li>
  );
}

function Guides() {
  const { guides, error, reload, retry } = useOnboardingGuides();
  // An error matters only as long as there is no list. Once guides are there, they are shown
  // whatever the error says.
  if (!guides) return error ? <LoadFailure error={error} onRetry={retry} /> : <GuidesListSkeleton />;
  // Has to come before the percentage below, which would divide zero by zero for an empty list.
  if (!guides.length)
    return (
      <EmptyState
        about="done"
        isWhole
        header={__('You’re all set')}
        description={__('Your business is already up and running.')}
      />
    );
  // With four guides, one completed and one skipped, this is 2 and the header shows 50 percent.
  const finished = guides.filter(isFinished).length;
  // The first open guide in the order of the list. It gets the primary button, found by identity,
  // and when there is none the header changes to its closing words.
  const next = guides.find((guide) => !isFinished(guide));
  return (
    <>
      <GuidesProgressHeader
        title={next ? __('Your first steps') : __('You’re all set')}
        description={
          next
            ? __('Each guide takes a few minutes. You’ll try things out on your own calendar.')
            : __('You know your way around now.')
        }
        percentage={Math.round((finished / guides.length) * 100)}
      />
      <ol className={list}>
        {guides.map((guide, place) => (
          <Guide key={guide.id} guide={guide} place={place} reload={reload} isNext={guide === next} />
        ))}
      </ol>
      <div>
        <GuideLinkButton
          label={__('Set-up checklist')}
          onAction={() => navigateTo(onboardingChecklistDrawerUrl())}
        />
      </div>
    </>
  );
}

/** What a new business does first, one guide for each. */
export default function OnboardingGuidesDrawer() {
  // Independent of the guides: the card is offered below them even while they are loading or have
  // failed to load.
  const lacksCards = useLacksCardPayments();
  return (
    <SetUpDrawer title={__('Continue setup')} qaType="onboarding-guides-drawer" gap="250">
      <Guides />
      {lacksCards && <PaymentsPromoCard onAction={() => navigateTo(CARD_PROCESSING_PATHS.ROOT)} />}
    </SetUpDrawer>
  );
}
