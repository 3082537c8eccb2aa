// The content of the role editor: its areas, groups and permissions, and which permissions depend on others.
import type { PermissionId } from '#src/accounts/wire.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { ChartBarsIcon } from '#src/design-icons/ChartBarsIcon.tsx';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import { __ } from '#src/team/texts.ts';
import type { Permission, PermissionArea, PermissionGroup } from './permissionEditorState.ts';

/**
 * The children come as further arguments, so nested calls draw the dependency tree.
 * `ALL_CALENDARS` stands inside `OWN_CALENDAR`, for example: switching on the inner one also
 * switches on the outer one, and switching off the outer one takes the inner one along. A
 * permission that is merely listed beside another has no such tie. Without further arguments
 * `children` is an empty array. The id has the type `PermissionId`, narrower than the plain string
 * in `Permission`, so the compiler rejects an id that this type doesn't contain.
 */
const allow = (id: PermissionId, name: string, ...children: Permission[]): Permission => ({
  id,
  name,
  children,
});
/**
 * Pass an empty name for a group without a heading, as the areas with a single group do. Groups
 * only arrange the permissions within an area: the state functions flatten them, so moving a
 * permission with its children to another group of the same area changes neither its parents nor
 * whether it is granted. The group id is a plain string that the compiler doesn't check.
 */
const group = (id: string, name: string, ...permissions: Permission[]): PermissionGroup => ({
  id,
  name,
  permissions,
});

/**
 * Every id from `PERMISSION_IDS` has to appear exactly once in this tree, at whatever depth; a
 * test compares the two lists. `toGrants` sends an entry for each id found in the configuration it
 * is given, granted or not, so an id that is left out here can't be granted or withdrawn through
 * it. The area ids are the same as those in `PERMISSION_GROUPS`, which builds the summaries from
 * `PERMISSION_IDS` instead, so a permission moved to another area must move there too. The names
 * are looked up once, when the module is evaluated, not each time the editor is drawn.
 */
export const PERMISSION_CONFIGURATION: readonly PermissionArea[] = [
  {
    id: 'calendar',
    name: __('Calendar'),
    icon: CalendarIcon,
    groups: [
      group(
        'calendars',
        __('Calendars and appointments'),
        allow(
          'OWN_CALENDAR',
          __('See their own calendar'),
          allow('ALL_CALENDARS', __('See the calendars of all team members')),
        ),
        allow(
          'CAN_BOOK_APPOINTMENTS',
          __('Book and change appointments'),
          allow('CAN_DISCOUNT_APPOINTMENTS', __('Change prices and give discounts on appointments')),
          allow(
            'CAN_BOOK_EMPLOYEES_NOT_ASSIGNED_TO_SERVICE',
            __('Book team members for services they don’t provide'),
          ),
          allow(
            'CAN_BOOK_ROOMS_NOT_ASSIGNED_TO_SERVICE',
            __('Book resources that aren’t assigned to a service'),
          ),
        ),
      ),
      group(
        'blocked-times',
        __('Blocked time and closed periods'),
        allow(
          'MANAGE_OWN_BLOCKED_TIMES',
          __('Block time on their own calendar'),
          allow('MANAGE_ALL_BLOCKED_TIMES', __('Block time on all calendars')),
        ),
        allow('MANAGE_BLOCKED_TIME_TYPES', __('Manage blocked time types')),
        allow('CLOSED_DAYS', __('Manage closed periods')),
      ),
    ],
  },
  {
    id: 'sales',
    name: __('Sales'),
    icon: TagIcon,
    groups: [
      group(
        'checkout',
        __('Checkout'),
        allow(
          'CAN_CHECKOUT_SALES',
          __('Check out clients'),
          allow('CAN_ADD_TIPS_AT_CHECKOUT', __('Add tips')),
          allow('CAN_EDIT_CHECKOUT_PRICES', __('Change prices')),
          allow('CAN_DISCOUNT_ORDERS', __('Give discounts on a whole sale')),
          allow('CAN_DISCOUNT_ORDER_ITEMS', __('Give discounts on individual items')),
          allow('CAN_COLLECT_CASH', __('Take cash')),
          allow('CAN_USE_TAP_TO_PAY', __('Take card payments on their own phone')),
        ),
      ),
      group(
        'completed-sales',
        __('Completed sales'),
        allow('ACCESS_OWN_SALES_INVOICES', __('See their own sales'), allow('INVOICES', __('See all sales'))),
        allow('CAN_EDIT_SALE', __('Edit sales')),
        allow('CAN_REFUND_SALES', __('Refund sales')),
        allow('DELETE_INVOICES', __('Void sales')),
      ),
      group(
        'sales-lists',
        __('Lists'),
        allow('DAILY_SALES', __('See the daily sales summary')),
        allow('BOOKING_SALES', __('See the list of appointments')),
        allow('DISPLAY_VOUCHER_LIST', __('See sold gift cards and vouchers')),
        allow('CAN_EXPORT_REPORTS', __('Export lists and reports')),
      ),
    ],
  },
  {
    id: 'clients',
    name: __('Clients'),
    icon: UsersIcon,
    groups: [
      group(
        'client-list',
        __('Client list'),
        allow(
          'CUSTOMERS',
          __('See and edit the client list'),
          allow('DOWNLOAD_CUSTOMERS', __('Export clients')),
          allow('CLIENT_SEGMENTS', __('Manage client segments')),
        ),
        allow('CAN_SEE_CUSTOMER_DETAILS', __('See a client’s history')),
        allow('CAN_SEE_CUSTOMER_FULL_NAME', __('See clients’ full names')),
        allow('CAN_SEE_CUSTOMER_CONTACT_DETAILS', __('See clients’ phone numbers and emails')),
        allow('CLIENT_SETTINGS', __('Manage client sources and tags')),
      ),
      group(
        'client-notes',
        __('Notes and forms'),
        allow(
          'VIEW_NOTES',
          __('See client notes'),
          allow('MANAGE_OWN_NOTES', __('Add notes and edit their own')),
          allow('MANAGE_ALL_NOTES', __('Edit everyone’s notes')),
        ),
        allow(
          'DISPLAY_CLIENT_RESPONSES',
          __('See clients’ answers to forms'),
          allow('EDIT_CLIENT_RESPONSES', __('Fill out forms and edit answers')),
        ),
        allow('MANAGE_CONSULTATION_FORMS', __('Manage forms')),
      ),
      group(
        'client-messages',
        __('Messages and reviews'),
        allow('MANAGE_CUSTOMER_CONNECT', __('Write messages to clients')),
        allow('VIEW_CUSTOMER_CONNECT_AT_ALL_LOCATIONS', __('See client messages from all locations')),
        allow('APPOINTMENT_REVIEW_REPLY', __('Reply to reviews')),
      ),
      group(
        'client-loyalty',
        __('Loyalty'),
        allow('MANAGE_CLIENT_LOYALTY', __('Change clients’ points')),
        allow('MANAGE_CLIENT_REWARDS', __('Manage clients’ rewards')),
        allow(
          'VIEW_LOYALTY_SETTINGS',
          __('See the loyalty program'),
          allow('MANAGE_LOYALTY_SETTINGS', __('Change the loyalty program')),
        ),
      ),
    ],
  },
  {
    id: 'catalog',
    name: __('Catalog'),
    icon: StackIcon,
    groups: [
      group('catalog-services', __('Services'), allow('SERVICES', __('Manage the service menu'))),
      group(
        'catalog-products',
        __('Products'),
        allow(
          'PRODUCTS',
          __('Manage products and stock'),
          allow('PRODUCT_IMPORT', __('Import products')),
          allow('INVENTORY_BULK_OPERATIONS', __('Change many products at once')),
        ),
      ),
      group(
        'catalog-prepaid',
        __('Memberships, packages and gift cards'),
        allow('PAID_PLANS', __('Manage memberships')),
        allow('PAID_PLAN_SALES', __('See sold memberships')),
        allow('CAN_MANAGE_PACKAGES', __('Manage packages')),
        allow('CAN_VIEW_PACKAGES_SOLD_REPORT', __('See sold packages')),
        allow('VOUCHERS', __('See available gift cards and vouchers')),
        allow('MANAGE_VOUCHERS', __('Manage gift cards and vouchers')),
      ),
    ],
  },
  {
    id: 'online_profile',
    name: __('Online profile'),
    icon: GlobeIcon,
    groups: [
      group(
        'online',
        '',
        allow('ONLINE_BOOKING', __('Manage the online profile and online booking')),
        allow(
          'PANNOCK_STORE',
          __('Manage the online store'),
          allow('PANNOCK_ORDERS', __('Manage online store orders')),
        ),
      ),
    ],
  },
  {
    id: 'marketing',
    name: __('Marketing'),
    icon: MegaphoneIcon,
    groups: [
      group(
        'marketing',
        '',
        allow('MARKETING', __('Manage campaigns and automated messages')),
        allow('DEALS_VIEW', __('See deals'), allow('DEALS_MANAGEMENT', __('Manage deals'))),
        allow('SMART_PRICING_MANAGEMENT', __('Manage peak pricing')),
      ),
    ],
  },
  {
    id: 'team',
    name: __('Team'),
    icon: IdentificationCardIcon,
    groups: [
      group(
        'team-members',
        __('Team members'),
        allow(
          'EMPLOYEES',
          __('Manage team members'),
          allow('VIEW_COMPENSATION_SETTINGS', __('See and change pay')),
        ),
        allow('PERMISSIONS', __('Manage permission roles')),
        allow('ADMINISTRATE_PIN_SWITCHING', __('Manage PIN switching')),
        allow('MANAGE_PROVIDER_ONBOARDING_DRAWER', __('Follow the setup guide')),
      ),
      group(
        'team-shifts',
        __('Shifts and timesheets'),
        allow(
          'ROSTER_SEE_OWN',
          __('See their own shifts'),
          allow('ROSTER_MANAGE_OWN', __('Change their own shifts')),
        ),
        allow('ROSTER', __('Manage everyone’s shifts')),
        allow('EDIT_OWN_TIMESHEETS', __('Edit their own timesheets')),
        allow('EDIT_OTHER_TEAM_MEMBER_TIMESHEETS', __('Edit everyone’s timesheets')),
        allow('MANAGE_TIMESHEETS_SETTINGS', __('Manage timesheet settings')),
      ),
      group(
        'team-pay',
        __('Pay'),
        allow('MANAGE_PAY_RUNS', __('Manage pay runs and see everyone’s pay')),
        allow('MANAGE_MERCHANT_AGREEMENTS', __('Manage agreements with self-employed team members')),
      ),
      group(
        'team-chat',
        __('Team Connect'),
        allow(
          'CAN_ACCESS_PARTNER_CONNECT',
          __('Chat with the team'),
          allow('CAN_MANAGE_PARTNER_CONNECT_PUBLIC_CHANNELS', __('Manage public channels')),
          allow('CAN_MANAGE_PARTNER_CONNECT_PRIVATE_CHANNELS', __('Manage private channels')),
        ),
      ),
    ],
  },
  {
    id: 'reports',
    name: __('Reports'),
    icon: ChartBarsIcon,
    groups: [
      group(
        'reports',
        '',
        allow(
          'ACCESS_REPORTS',
          __('See reports'),
          allow('CAN_SEE_ALL_EMPLOYEES_DATA', __('See data for all team members')),
          allow('DATA_CONNECTOR', __('Manage the data connection')),
        ),
      ),
    ],
  },
  {
    id: 'payments',
    name: __('Payments and wallet'),
    icon: WalletIcon,
    groups: [
      group(
        'payments',
        '',
        allow('PAYMENTS', __('Manage card payments and the wallet')),
        allow('EDIT_BILLING_INFO', __('Edit billing details')),
        allow('POINT_OF_SALE_SETTINGS', __('Manage sales settings, such as taxes and tips')),
        allow(
          'VIEW_BUSINESS_LOANS',
          __('See business loans'),
          allow('MANAGE_BUSINESS_LOANS', __('Manage business loans')),
        ),
      ),
    ],
  },
  {
    id: 'workspace',
    name: __('Workspace'),
    icon: GearIcon,
    groups: [
      group(
        'workspace',
        '',
        allow('HOME', __('See the dashboard')),
        allow('ALL_LOCATIONS', __('Access all locations')),
        allow('BUSINESS_SETTINGS', __('Manage business settings')),
        allow('NOTIFICATIONS', __('Manage automated messages to clients')),
        allow('TIPS_NOTIFICATIONS', __('Get notifications about tips')),
      ),
    ],
  },
];

/** The permissions of a new role. */
export const STARTING_AREAS = PERMISSION_CONFIGURATION.filter(({ id }) => id === 'calendar');
