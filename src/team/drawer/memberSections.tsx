/*
 * Builds the sections of the drawer about one employee and lists them in MEMBER_SECTIONS, which
 * pairs a key with its menu text, its component and optional rules. A view receives just the
 * employee and loads or selects whatever else it shows, such as the services, the locations or the
 * permission roles. Most details become pairs of label and value for DrawerDetails, and the views
 * defined here get their edit handler from `editing`. The rules are declared in the list but not
 * evaluated here.
 */
import type { ComponentType, ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { birthdayLabel } from '#src/clients/shared/clientWords.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { buildMailtoLink, buildPhoneLink } from '#src/core/paths/contactLinks.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { DrawerDetails } from '#src/shared-ui/drawer/DrawerDetails.tsx';
import { readServiceIds } from '#src/team/data/readServiceIds.ts';
import { overtimePeriods, timesheetSettingModes, wageCompensationTypes } from '#src/team/data/wageLabels.ts';
import { editTeamMemberPath } from '#src/team/paths.ts';
import { describeRoleAccess } from '#src/team/roles/permissionGroups.ts';
import type { RuleSet } from '#src/team/rules/evaluateRules.ts';
import { COMPENSATION_SETTINGS_RULES, PERFORMANCE_RULES } from '#src/team/rules/teamMemberRules.ts';
import { __ } from '#src/team/texts.ts';
import { DrawerSection } from './DrawerSection.tsx';
import {
  formatAddress,
  formatCalendarBookingsLabel,
  formatEmergencyContact,
  formatEmploymentPeriod,
  formatServicesSummary,
} from './memberWords.ts';
import { TeamMemberOverviewSection } from './TeamMemberOverviewSection.tsx';
import { useTeamMemberPermissionRole } from './useTeamMemberPermissionRole.ts';

interface SectionProps {
  employee: Employee;
}

/**
 * The same object under another name, so a change to the settings rules also changes who sees the
 * drawer's section.
 */
export const DRAWER_COMPENSATION_RULE = COMPENSATION_SETTINGS_RULES;

const lines = css({ display: 'grid', justifyItems: 'start' });

/** People who have left can't be edited until they have been restored. */
const editing = ({ id, deletedAt }: Employee, section: string) =>
  deletedAt ? undefined : () => navigateTo(editTeamMemberPath(id), { queryParams: { section } });

/** How many services there are to be assigned to; 0 until that is known. */
function useServicesCount() {
  // The count falls back to 0 while there is no data, so `isLoading` must be checked before it is
  // compared with anything. Against a count of 0, somebody with 3 services reads as "3 services"
  // and not as "All services".
  const { data, loading } = useLoadOnMount(readServiceIds, __('Failed to fetch services'));
  return { servicesCount: data?.length ?? 0, isLoading: loading };
}

function ServicesSection({ employee }: SectionProps) {
  const { servicesCount, isLoading } = useServicesCount();
  // Starts from the existing locations, so an id on the employee that no longer matches one is
  // dropped, and the names follow the order of that list, not the employee's. If nothing matches,
  // the joined text is empty and "No location" takes its place.
  const locations = useSelector(locationSelectors.getExistingLocationList)
    .filter(({ id }) => employee.locations.includes(id))
    .map(teamNameOf);
  return (
    <DrawerSection
      title={__('Services and calendar')}
      onDesktopEdit={editing(employee, 'services')}
      editQaType="edit-services"
    >
      <DrawerDetails
        items={[
          [__('Calendar bookings'), formatCalendarBookingsLabel(employee)],
          [
            __('Services'),
            isLoading ? <Skeleton width={80} /> : formatServicesSummary(servicesCount, employee),
          ],
          [__('Locations'), locations.join(comma()) || __('No location')],
        ]}
      />
    </DrawerSection>
  );
}

function PermissionsSection({ employee }: SectionProps) {
  // Managing permissions decides only whether the edit button appears; the role itself is shown
  // without it.
  const { permissions: mayManage } = usePermissions();
  const { permissionRoleName, heldRole } = useTeamMemberPermissionRole(employee);
  // An owner's role can't be edited from here, whatever the viewer may manage.
  const isOwner = employee.role === 'owner';
  // Stands in when no role was found: the employee's own role name with an empty list of
  // permissions.
  const described = heldRole ?? { name: employee.role, permissions: [] };
  return (
    <DrawerSection
      title={__('Permission role')}
      onDesktopEdit={mayManage && !isOwner ? editing(employee, 'settings') : undefined}
      editQaType="edit-permission-role"
    >
      <div className={lines}>
        <Text font="body-s-semibold">{permissionRoleName}</Text>
        {(heldRole || !employee.roleId) && <Text color="neutralFaded">{describeRoleAccess(described)}</Text>}
      </div>
    </DrawerSection>
  );
}

/**
 * A missing or empty number is returned as it is, so no link is built from it.
 */
const phone = (number?: string | null) =>
  number && (
    <LinkButton linkTo={buildPhoneLink(number)}>
      <TextPhoneNumber>{number}</TextPhoneNumber>
    </LinkButton>
  );
/**
 * Works like `phone`: without an address there is no link.
 */
const mail = (address?: string | null) =>
  address && <LinkButton linkTo={buildMailtoLink({ to: address })}>{address}</LinkButton>;

/** The person's contact details. */
const ContactLines = ({ email, contactNumber }: { email?: string; contactNumber?: string }) =>
  [email, contactNumber && <TextPhoneNumber>{contactNumber}</TextPhoneNumber>].map(
    (contact, index) =>
      contact && (
        <Text key={index} font="body-xs-regular" color="neutralFaded" overflow="break">
          {contact}
        </Text>
      ),
  );

function PersonalSection({ employee }: SectionProps) {
  const { birthday, deletedAt, employmentStartDate: start } = employee;
  const moment = useSelector(providerSelectors.providerMoment);
  // A recorded end date wins. Without one, the day of archiving counts as the last day, reduced to
  // a plain date since formatEmploymentPeriod takes dates without a time. If neither exists, the
  // value stays empty and the period reads as running to the present.
  const end = employee.employmentEndDate ?? (deletedAt && moment(deletedAt).toPlainDate().toString());
  // Every value other than self_employed, a missing one included, reads as "Employee".
  const employment = employee.employmentType === 'self_employed' ? __('Self-employed') : __('Employee');
  // The fixed rows come first, then one row for each address and each emergency contact, with the
  // label repeated. Two addresses and one contact therefore add three rows, and missing lists add
  // none. The period needs a start date; an end date alone shows nothing.
  const items: (readonly [string, ReactNode])[] = [
    [__('Email'), mail(employee.email)],
    [__('Mobile number'), phone(employee.mobileNumber)],
    [__('Additional phone'), phone(employee.additionalMobileNumber)],
    [
      __('Birthday'),
      birthday &&
        birthdayLabel({
          birthdayDay: birthday.day,
          birthdayMonth: birthday.month,
          birthdayYear: birthday.year,
        }),
    ],
    [__('Employment type'), employment],
    [__('Employment period'), start && formatEmploymentPeriod(start, end)],
    [__('Team member number'), employee.teamMemberNumber],
    ...(employee.addresses ?? []).map((address) => [__('Address'), formatAddress(address)] as const),
    ...(employee.emergencyContacts ?? []).map(
      (contact) =>
        [
          __('Emergency contact'),
          <div key={contact.fullName} className={lines}>
            <Text>{formatEmergencyContact(contact)}</Text>
            <ContactLines {...contact} />
          </div>,
        ] as const,
    ),
  ];
  // Notes get their own list below the other details, and only if there are any.
  return (
    <DrawerSection
      title={__('Personal details')}
      onDesktopEdit={editing(employee, 'personal')}
      editQaType="edit-personal-details"
    >
      <DrawerDetails items={items} />
      {employee.notes && <DrawerDetails items={[[__('Notes'), employee.notes]]} />}
    </DrawerSection>
  );
}

function CompensationSection({ employee }: SectionProps) {
  const { money } = useBusinessFormats();
  // An employee without wage settings counts as disabled, which leaves just the first row.
  const { enabled = false, wages, timesheets } = employee.wagesAndTimesheets ?? {};
  const perHour = (amount: string) => __('%{amount} an hour', { amount: money(amount) });
  // Being a const, this condition also tells TypeScript that `wages` exists wherever it holds,
  // which is why the hourly rows read `wages` without a further check.
  const isHourly = enabled && wages?.calculationType === 'HOURLY';
  // A function, so that it runs only for the hourly rows that show it.
  const overtime = () => {
    if (!wages?.overtimeEnabled) return __('Disabled');
    // A multiplier of 1.5 gives "× 1.5"; any other rate type is read as an amount per hour.
    const rate =
      wages.overtimeRateType === 'MULTIPLIER'
        ? `× ${wages.overtimeMultiplier}`
        : perHour(wages.overtimeHourlyRate);
    // The label of the period is put in lower case because it continues the text after the comma.
    return `${rate}, ${overtimePeriods()[wages.overtimeCalculationType].toLowerCase()}`;
  };
  const modes = timesheetSettingModes();
  // The rows grow with the settings: one if disabled; if enabled, one more for the type of wage,
  // two for hourly pay and three for timesheets, so seven at most. Wages and timesheets are
  // checked separately because either can be missing.
  const items: (readonly [string, ReactNode])[] = [
    [__('Wages and timesheets'), enabled ? __('Enabled') : __('Disabled')],
    ...(enabled && wages ? ([[__('Wage'), wageCompensationTypes()[wages.calculationType]]] as const) : []),
    ...(isHourly
      ? ([
          [__('Pay per hour'), perHour(wages.hourlyRate)],
          [__('Overtime pay'), overtime()],
        ] as const)
      : []),
    ...(enabled && timesheets
      ? ([
          [__('Automatic clock-in'), modes[timesheets.autoClockIn]],
          [__('Automatic clock-out'), modes[timesheets.autoClockOut]],
          [__('Automatic breaks'), modes[timesheets.autoManageBreaks]],
        ] as const)
      : []),
  ];
  return (
    <DrawerSection
      title={__('Wages and timesheets')}
      onDesktopEdit={editing(employee, 'wages-and-timesheets')}
      editQaType="edit-compensation"
    >
      <DrawerDetails items={items} />
    </DrawerSection>
  );
}

interface MemberSection {
  /** The section's name in the address. */
  key: string;
  /**
   * A function, so that the text is translated when the menu is drawn and not when the module
   * loads.
   */
  menuText: () => string;
  /** Whether the section opens if the address doesn't name one. */
  isDefault?: boolean;
  view: ComponentType<SectionProps>;
  /** Who can see the section; without rules, everybody who may open the drawer. */
  rules?: RuleSet;
}

/**
 * Only the overview is marked as default, and it has rules, so a viewer who fails them needs
 * another section to open.
 */
export const MEMBER_SECTIONS: readonly MemberSection[] = [
  {
    key: 'overview',
    menuText: () => __('Overview'),
    isDefault: true,
    view: TeamMemberOverviewSection,
    rules: PERFORMANCE_RULES,
  },
  { key: 'personal', menuText: () => __('Personal details'), view: PersonalSection },
  { key: 'services', menuText: () => __('Services and calendar'), view: ServicesSection },
  { key: 'permissions', menuText: () => __('Permission role'), view: PermissionsSection },
  {
    key: 'compensation',
    menuText: () => __('Wages and timesheets'),
    view: CompensationSection,
    rules: DRAWER_COMPENSATION_RULE,
  },
];
