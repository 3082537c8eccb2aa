/*
 * Shows one timesheet in a drawer with a member panel, two sections and the controls to close or
 * go back. The ids and the open section come in as props, while the optional provider id comes
 * from the address. Timesheet, workspace and person are loaded first, and a waiting or error view
 * stands in until the timesheet and workspace are there. After that the same data feeds both the
 * panel and the open section, and saving in the summary triggers a reload of the timesheet.
 */
import { type ReactNode, use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { DrawerBackButton, DrawerCloseButton } from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerFeedLayout } from '#src/shared-ui/drawer/DrawerFeedLayout.tsx';
import { DrawerRecordName } from '#src/shared-ui/drawer/DrawerRecordName.tsx';
import { DrawerLeftSection, DrawerMiddleSection } from '#src/shared-ui/drawer/drawerSections.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { DrawerSectionMenu, DrawerSectionTabs } from '#src/team/drawer/drawerNavigation.tsx';
import { TIMESHEET_DRAWER_PATH } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { TimesheetAvatar } from '#src/team/timesheets/TimesheetAvatar.tsx';
import { type TimesheetPerson, useTimesheetEmployee } from '#src/team/timesheets/timesheetPeople.ts';
import { type TimesheetDetails, useTimesheetDetails } from '#src/team/timesheets/timesheetRecords.ts';
import { TimesheetStatusBadge } from '#src/team/timesheets/timesheetTexts.tsx';
import { useTimesheetWorkspace } from '#src/team/timesheets/timesheetWorkspace.ts';
import { TimesheetActivityList } from './TimesheetActivityList.tsx';
import { TimesheetSummary, titleOf } from './TimesheetSummary.tsx';

/**
 * The first entry is also the default section. Keys end up in the address and in the qaType
 * values, and titles are functions so that they are translated at render time.
 */
const TABS = [
  { key: 'timesheet', title: () => __('Timesheet'), icon: ListBulletIcon },
  { key: 'activity', title: () => __('Activity'), icon: NotepadIcon },
];

const panel = css({
  position: 'relative',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  padding: '[32px 20px 16px]',
  tablet: { paddingInline: '300' },
});
const head = css({ display: 'grid', justifyItems: 'center', gap: '50', textAlign: 'center' });
const body = css({
  position: 'relative',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '300',
  padding: '[20px 20px 32px]',
  tablet: { padding: '[20px 24px 32px]' },
});
/**
 * Shared by the back and close buttons in the member panel, which each add their own inline edge.
 */
const AT_PANEL = { position: 'absolute', insetBlockStart: '100' } as const;
const CORNER = { position: 'absolute', insetBlockStart: '250', insetInlineEnd: '150' } as const;

interface TimesheetDrawerProps {
  timesheetId: string;
  locationId: string;
  tab?: string;
}

/**
 * The key mounts a fresh component for each timesheet id, so state held for one timesheet can't
 * carry over when the drawer switches to another.
 */
export default function TimesheetDrawer(props: TimesheetDrawerProps) {
  return <OneTimesheet key={props.timesheetId} {...props} />;
}

function OneTimesheet({ timesheetId, locationId, tab }: TimesheetDrawerProps) {
  const { closeDrawer, registerDrawerBackText } = use(DrawerContext);
  const { redirectToInDrawer } = useDrawerNavigation();
  const isMobile = useIsMobile();
  const providerId = useAddressParam('pid') ?? undefined;
  // All hooks stand above the early return below, because React needs the same hooks in the same
  // order on every render, including those that are still waiting.
  const { data: timesheet, error, retry, reload } = useTimesheetDetails(timesheetId, providerId);
  const workspace = useTimesheetWorkspace(providerId);
  // The employee id is undefined until the timesheet has loaded. The provider is passed on only if
  // the workspace belongs to another one.
  const person = useTimesheetEmployee(timesheet?.employeeId, workspace.isOther ? providerId : undefined);
  registerDrawerBackText(__('Back to timesheet list'));

  // An error of the timesheet counts only while there is no timesheet to show. If a reload fails
  // later, the drawer stays and a ReloadFailure appears above the section instead. A workspace
  // error replaces the content either way, since both sections need the workspace.
  const failure = (timesheet ? undefined : error) ?? workspace.error;
  // Past this point the timesheet is defined and the workspace has loaded without an error. A
  // missing person doesn't hold the drawer back, as the title and panel have fallback texts for
  // that.
  if (!timesheet || workspace.isLoading || failure)
    return (
      <DrawerWaiting
        error={failure}
        onRetry={() => Promise.all([retry(), workspace.retry()])}
        headers={{ gone: __('This timesheet couldn’t be found') }}
      />
    );

  // A missing or unrecognised tab opens the first one: with undefined or "other" no key matches,
  // so the timesheet section is shown.
  const openTab = TABS.find(({ key }) => key === tab) ?? TABS[0]!;
  const items = TABS.map(({ key, title, icon }) => ({
    path: key,
    navigationPath: key,
    menuText: title(),
    icon,
    qaType: `timesheet-tab-${key}`,
  }));
  // One object serves both the side menu and the mobile tabs, so they can't disagree. The selected
  // item is certain to be found, because items and openTab are both taken from TABS.
  const navigation = {
    items,
    selected: items.find(({ path }) => path === openTab.key)!,
    // Choosing a section changes the address and sets no state here; the open section is derived
    // from the tab prop.
    onSelect: (key: string) =>
      redirectToInDrawer(fillPattern(TIMESHEET_DRAWER_PATH, { timesheetId, locationId, tab: key })),
  };
  // Spread into the member panel and the summary, so both name the same person and location.
  const whose = { timesheet, person, locationName: workspace.nameOfLocation(locationId) };

  return (
    <Drawer isOpen layout="menu" aria-label={titleOf(person)} onClose={closeDrawer}>
      <DrawerFeedLayout>
        {!isMobile && (
          <DrawerLeftSection maxWidth="320" background="page-faded" qaType="timesheet-drawer">
            <MemberPanel {...whose}>
              <DrawerSectionMenu {...navigation} />
            </MemberPanel>
          </DrawerLeftSection>
        )}
        <DrawerMiddleSection maxWidth="none" qaType={isMobile ? 'timesheet-drawer' : undefined}>
          {isMobile && (
            <>
              <MemberPanel {...whose} />
              <DrawerSectionTabs {...navigation} />
            </>
          )}
          <div className={body}>
            {!isMobile && <DrawerCloseButton css={CORNER} onAction={closeDrawer} />}
            {Boolean(error) && <ReloadFailure onRetry={reload} />}
            {openTab.key === 'activity' ? (
              <TimesheetActivityList activity={timesheet.activity} workspace={workspace} />
            ) : (
              <TimesheetSummary {...whose} workspace={workspace} onSaved={reload} />
            )}
          </div>
        </DrawerMiddleSection>
      </DrawerFeedLayout>
    </Drawer>
  );
}

/**
 * On mobile the panel gets no children, because the section tabs are placed below it rather than
 * inside it.
 */
interface MemberPanelProps {
  timesheet: TimesheetDetails;
  person: TimesheetPerson | undefined;
  locationName: string;
  children?: ReactNode;
}

/** Whose timesheet it is, the location and the status. */
function MemberPanel({ timesheet, person, locationName, children }: MemberPanelProps) {
  // The back button depends on this function being there: without a previous drawer to return to,
  // none is rendered. The close button appears here only on mobile, as the wide layout has its own
  // in the corner of the content.
  const { closeDrawer, navigateBackToPreviousDrawer: goBack } = use(DrawerContext);
  const isMobile = useIsMobile();
  return (
    <div className={panel}>
      {goBack && <DrawerBackButton css={{ ...AT_PANEL, insetInlineStart: '100' }} onAction={goBack} />}
      {isMobile && <DrawerCloseButton css={{ ...AT_PANEL, insetInlineEnd: '100' }} onAction={closeDrawer} />}
      <div className={head}>
        <TimesheetAvatar
          size="3xl"
          employeeId={timesheet.employeeId}
          person={person}
          css={{ marginBlockEnd: '100' }}
        />
        <DrawerRecordName>{person ? fullNameOf(person) : __('Team member')}</DrawerRecordName>
        <Text color="neutralFaded">{locationName}</Text>
        <TimesheetStatusBadge {...timesheet} />
      </div>
      {children}
    </div>
  );
}
