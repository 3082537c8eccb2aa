/*
 * Shows a new team member's onboarding steps with their progress and a way to do each one. The
 * hook supplies the items and the functions that change them; two tables here turn an item's type
 * into a label and, for some types, a page. Each item is mapped to a row with a label, its
 * completion and an action. Until there are items, a skeleton or an error takes the list's place.
 */
import type { ReactNode } from 'react';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { OUTSIDE_LINKS } from '#src/core/paths/helpLinks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/engagement/texts.ts';
import { CHECKLIST_ITEM_TYPE, type ChecklistItemType } from '#src/engagement/wire.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ChecklistItemsList, ChecklistSection } from './checklistParts.tsx';
import { checklistProgressText } from './setUpChecklists.ts';
import { useEmployeeOnboardingChecklist } from './useEmployeeOnboardingChecklist.ts';

/**
 * The type demands a label for every kind of step, so a new kind doesn't compile without one.
 * Functions put off the translation until the list is rendered.
 */
const LABELS: Record<ChecklistItemType, () => string> = {
  create_quorvel_login: () => __('Create your account'),
  join_workspace: () => __('Join your workspace'),
  setup_merchant_account: () => __('Set up your merchant account'),
  download_quorvel_app: () => __('Get the app on your phone'),
  complete_professional_profile: () => __('Complete your professional profile'),
  create_portfolio: () => __('Create your portfolio'),
};

/**
 * Partial on purpose: steps that are missing here have no page in the app, and wayTo deals with
 * them.
 */
const PAGES: Partial<Record<ChecklistItemType, string>> = {
  setup_merchant_account: ACCOUNT_ROUTES.ROOT,
  complete_professional_profile: ACCOUNT_ROUTES.BASICS_WIZARD,
  create_portfolio: ACCOUNT_ROUTES.PORTFOLIO_WIZARD,
};

/** What a new team member does first. */
export function EmployeeOnboardingChecklist() {
  const { checklistItems, checklistState, error, refetchChecklist, updateChecklist, skipChecklist } =
    useEmployeeOnboardingChecklist();
  // Items win over an error: when a later request fails, the list that is already there stays
  // visible.
  if (!checklistItems)
    return error ? (
      <LoadFailure error={error} onRetry={refetchChecklist} />
    ) : (
      <Flex direction="vertical" gap="100" aria-busy>
        <Skeleton height={320} />
      </Flex>
    );

  // Gives the buttons for one step. A step with a page gets a link to it, the app step gets its
  // own pair, and the others, such as joining the workspace, get nothing to press.
  function wayTo(type: ChecklistItemType): ReactNode {
    const name = LABELS[type]();
    const page = PAGES[type];
    if (page)
      return (
        <Button variant="secondary" linkTo={page} aria-label={__('Start: %{name}', { name })}>
          {__('Start')}
        </Button>
      );
    if (type !== CHECKLIST_ITEM_TYPE.DOWNLOAD_QUORVEL_APP) return null;
    // The redirect link is preferred to the app store's. If neither is set, only the button for
    // people who already have the app remains.
    const store = OUTSIDE_LINKS.storeRedirect ?? OUTSIDE_LINKS.appStore;
    return (
      <>
        {store && (
          <Button variant="secondary" linkTo={store} isExternal>
            {__('Get the app')}
          </Button>
        )}
        <Button variant="tertiary" onAction={() => updateChecklist(type, true)}>
          {__('I already have it')}
        </Button>
      </>
    );
  }

  // The labels are looked up without a check, so each type that arrives needs its entry in LABELS.
  const items = checklistItems.map(({ type, isCompleted }) => ({
    label: LABELS[type as ChecklistItemType](),
    isCompleted,
    action: wayTo(type as ChecklistItemType),
  }));
  // Counted from the same rows that are shown, so text and list agree: with two of six steps
  // completed, the progress text gets 2 and 6.
  const done = items.filter(({ isCompleted }) => isCompleted).length;
  // Skipping is offered only while the checklist is open; in any other state the list stands
  // without that button.
  return (
    <ChecklistSection title={__('Your first steps')} description={checklistProgressText(done, items.length)}>
      <ChecklistItemsList items={items} />
      {checklistState === 'OPEN' && (
        <div>
          <Button variant="tertiary" onAction={skipChecklist}>
            {__('Skip the rest')}
          </Button>
        </div>
      )}
    </ChecklistSection>
  );
}
