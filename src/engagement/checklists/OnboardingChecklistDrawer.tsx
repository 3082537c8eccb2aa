/*
 * Stacks independent blocks in one drawer: the tasks whose state the server keeps, a promotion for
 * card payments, actions to try at once, a profile banner and a help link. Checklists fetches the
 * task state, hands it to buildSetUpChecklists and turns the resulting entries into rows with
 * toItem. It shows its own skeleton or failure, so the blocks below it don't wait for that query.
 * GettingStarted builds its cards from the store and the clock instead. Both leave out links to
 * pages that the module registry doesn't have.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { LifebuoyIcon } from '#src/design-icons/LifebuoyIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { __ } from '#src/engagement/texts.ts';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { PaymentsPromoCard } from '#src/payment-processing/shared/PaymentsPromoCard.tsx';
import { useLacksCardPayments } from '#src/payment-processing/shared/useLacksCardPayments.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { onboarding_setUpChecklists } from './checklists.graphql.ts';
import {
  ChecklistItemsList,
  ChecklistLinkRow,
  ChecklistSection,
  ChecklistTryCard,
} from './checklistParts.tsx';
import { GETTING_STARTED_ACTIONS } from './gettingStarted.ts';
import { ProfessionalProfileBanner } from './ProfessionalProfileBanner.tsx';
import { SetUpDrawer } from './SetUpDrawer.tsx';
import { buildSetUpChecklists, type ChecklistEntry } from './setUpChecklists.ts';

/** The records that the tasks are about. */
const TABLES = ['businesses', 'locations', 'services', 'employees', 'schedules'] as const;

/**
 * The registry is asked about a bare path, so the query is cut off: '/a/b?scroll=x' gives '/a/b'.
 * A link without '?' comes back whole, and split yields at least one part, which is why the
 * assertion holds.
 */
const pathOf = (link: string) => link.split('?')[0]!;

/**
 * A task without a text shows the server's name for it. The button is left out for a readonly
 * entry, and for one that has neither a handler nor a link to a registered page. A handler wins
 * over a link and isn't checked against the registry.
 */
const toItem = ({ name, label = name, completed, readonly, link, linkLabel, onAction }: ChecklistEntry) => ({
  label,
  isCompleted: completed,
  action: !readonly && (onAction || (link && moduleRegistry.hasPage(pathOf(link)))) && (
    <Button
      variant="secondary"
      aria-label={`${linkLabel ?? __('Verify')}: ${label}`}
      {...(onAction ? { onAction } : { linkTo: link })}
    >
      {linkLabel ?? __('Verify')}
    </Button>
  ),
});

function Checklists() {
  // Data is tested before the error below, so a reload that fails while data is still held leaves
  // the lists on screen instead of replacing them with the failure.
  const { data, error, reload, retry } = useNewestQuery(onboarding_setUpChecklists, {});
  useTableChanges(TABLES, reload);
  // This is undefined when the list of locations is empty; buildSetUpChecklists then links to the
  // list of locations instead of to one location's form.
  const [location] = useSelector(locationSelectors.getExistingLocationList);
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={320} />;

  const lists = buildSetUpChecklists({
    userChecklistItems: data.checklists.user,
    providerChecklistItems: data.checklists.provider,
    locationId: location?.id,
  });
  // The business section disappears when it has no tasks. The account section stays even when
  // empty, and its description then reads "Completed", because 0 of 0 tasks are equal counts.
  return (
    <>
      {lists.providerChecklist.length > 0 && (
        <ChecklistSection title={__('Your business')} description={lists.providerSubheader}>
          <ChecklistItemsList items={lists.providerChecklist.map(toItem)} />
        </ChecklistSection>
      )}
      <ChecklistSection title={__('Your account')} description={lists.userSubheader}>
        <ChecklistItemsList items={lists.userChecklist.map(toItem)} />
      </ChecklistSection>
    </>
  );
}

function GettingStarted() {
  const [first] = useSelector(locationSelectors.getExistingLocationList);
  // The default steps in when the employee has no location of their own, so the first existing
  // location is used. With neither, the appointment card is left out.
  const [own = first] = useSelector(locationSelectors.getEmployeeLocationList);
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  const getNow = useSelector(providerSelectors.providerMoment);
  // The clock goes in as a function, so a drawer that has been open for an hour still books at the
  // time of the press. The current employee is preselected only if they provide services.
  const actions = GETTING_STARTED_ACTIONS({
    location: window.location,
    locationId: own?.id,
    defaultEmployeeId: me?.providesServices ? me.id : undefined,
    getNow,
  });
  // The filter calls link once just to check its page and drops the result. The card receives the
  // function itself and calls it again when pressed.
  return (
    <ChecklistSection title={__('Getting started')}>
      {actions
        .filter(({ link }) => moduleRegistry.hasPage(pathOf(link())))
        .map(({ link, ...action }) => (
          <ChecklistTryCard key={action.id} {...action} linkTo={link} />
        ))}
    </ChecklistSection>
  );
}

/** What is left to set up, and what can be tried at once. */
export default function OnboardingChecklistDrawer() {
  const lacksCards = useLacksCardPayments();
  return (
    <SetUpDrawer title={__('Set-up checklist')} qaType="onboarding-checklist-drawer" gap="400">
      <Checklists />
      {lacksCards && <PaymentsPromoCard onAction={() => navigateTo(CARD_PROCESSING_PATHS.ROOT)} />}
      <GettingStarted />
      <ProfessionalProfileBanner />
      {HELP_CENTER_LINKS.SERVICE_MENU && (
        <ChecklistLinkRow
          icon={LifebuoyIcon}
          label={__('How to set up your service menu')}
          link={HELP_CENTER_LINKS.SERVICE_MENU}
        />
      )}
    </SetUpDrawer>
  );
}
