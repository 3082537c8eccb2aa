/*
 * Shows one team member in a drawer, in three stages: a permission check, loading the record, and
 * choosing the section to display. The sections are filtered by rules evaluated for this person,
 * and the rest of the drawer's path selects one of them. The same navigation data feeds a menu at
 * the side or, on a phone, tabs above the content.
 */
import { use } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { fetchEmployeeV2 } from '#src/core/entities/employeesApi.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { DrawerCloseButton } from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerFeedLayout } from '#src/shared-ui/drawer/DrawerFeedLayout.tsx';
import { DrawerLeftSection, DrawerMiddleSection } from '#src/shared-ui/drawer/drawerSections.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { selectDrawerTabPath } from '#src/shared-ui/drawer/selectDrawerTabPath.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useRuleEvaluator } from '#src/team/rules/useRuleEvaluator.ts';
import { __ } from '#src/team/texts.ts';
import { DrawerSectionMenu, DrawerSectionTabs, type SectionFeedItem } from './drawerNavigation.tsx';
import { MEMBER_SECTIONS } from './memberSections.tsx';
import { TeamMemberPanel } from './TeamMemberPanel.tsx';

/**
 * The relative position makes this the box in whose corner the close button is placed.
 */
const body = css({
  position: 'relative',
  padding: '[20px 20px 32px]',
  tablet: { padding: '[20px 24px 32px]' },
});
const CORNER = { position: 'absolute', insetBlockStart: '250', insetInlineEnd: '150' } as const;

/**
 * The check sits in a component of its own, so without the permission the record is not even
 * requested. The made-up 403 shows the same screen as a refusal by the server would.
 */
export default function TeamMemberDrawer({ employeeId }: { employeeId: string }) {
  const { employees } = usePermissions();
  if (!employees) return <DrawerWaiting error={{ status: 403 }} />;
  // The key remounts everything for another person, so no state carries over from the one before.
  return <OneTeamMember key={employeeId} employeeId={employeeId} />;
}

/**
 * Without a record the waiting screen covers both loading and failure, so the parts below can rely
 * on an employee.
 */
function OneTeamMember({ employeeId }: { employeeId: string }) {
  const { closeDrawer } = use(DrawerContext);
  const { data: employee, error, retry } = useRecord(Employee, employeeId, fetchEmployeeV2);
  if (!employee)
    return (
      <DrawerWaiting
        error={error}
        onRetry={retry}
        headers={{ gone: __('This team member no longer exists') }}
      />
    );
  return (
    <Drawer isOpen layout="menu" aria-label={employee.name} onClose={closeDrawer}>
      <Sections employee={employee} />
    </Drawer>
  );
}

function Sections({ employee }: { employee: Employee }) {
  const { drawerSuffixPath, closeDrawer, registerDrawerBackText } = use(DrawerContext);
  const { redirectToInDrawer } = useDrawerNavigation();
  const isMobile = useIsMobile();
  // False when there is no current employee, since undefined never equals an id.
  const isOneself = useSelector(employeeSelectors.getCurrentEmployee)?.id === employee.id;
  const passes = useRuleEvaluator({ employeeId: employee.id, additionalParams: { isOneself } });
  registerDrawerBackText(employee.name);

  // A section without rules is tested against an empty list. Filtering comes before the path is
  // matched, so a section that fails its rules can't be opened through its url either.
  const sections = MEMBER_SECTIONS.filter(({ rules = [] }) => passes(rules));
  // `path` is the bare key used for matching, while `navigationPath` has a leading slash for
  // appending to the member's url.
  const items: SectionFeedItem[] = sections.map(({ key, menuText, isDefault }) => ({
    path: key,
    navigationPath: `/${key}`,
    menuText: menuText(),
    qaType: `team-member-${key}`,
    desktopDefault: isDefault,
  }));
  // The two lookups below assert a match, so this must return the path of one of the items, and at
  // least one section has to pass its rules.
  const openPath = selectDrawerTabPath(items, drawerSuffixPath);
  const selected = items.find(({ path }) => path === openPath)!;
  const { view: View } = sections.find(({ key }) => key === openPath)!;
  const navigation = {
    items,
    selected,
    // The path is appended as it is and must bring its own slash. The id is encoded, so that
    // special characters in it can't alter the route.
    onSelect: (path: string) => redirectToInDrawer(`/team-member/${encodeURIComponent(employee.id)}${path}`),
  };

  // The panel wraps the menu on wide screens but stands above the tabs on a phone. The drawer's
  // `qaType` moves along, so only one element carries it. The key on the view remounts it when the
  // section changes, so one section's state can't leak into the next.
  return (
    <DrawerFeedLayout>
      {!isMobile && (
        <DrawerLeftSection maxWidth="320" background="page-faded" qaType="team-member-drawer">
          <TeamMemberPanel employee={employee}>
            <DrawerSectionMenu {...navigation} />
          </TeamMemberPanel>
        </DrawerLeftSection>
      )}
      <DrawerMiddleSection maxWidth="none" qaType={isMobile ? 'team-member-drawer' : undefined}>
        {isMobile && (
          <>
            <TeamMemberPanel employee={employee} />
            <DrawerSectionTabs {...navigation} />
          </>
        )}
        <div className={body}>
          {!isMobile && <DrawerCloseButton css={CORNER} onAction={closeDrawer} />}
          <View key={openPath} employee={employee} />
        </div>
      </DrawerMiddleSection>
    </DrawerFeedLayout>
  );
}
