import { wordsIn } from '#sandbox/engines/messages/words.ts';
import { PERMISSION_IDS, type PermissionId } from '#src/accounts/wire.ts';
import type { Site } from './Site.ts';

/**
 * The roles that a business begins with, named in the language of its owner. People who join the team are stylists,
 * until the owner says otherwise.
 */
export function addRoles({ tables, business: { id: businessId } }: Site, localeCode = 'en') {
  const { say } = wordsIn(localeCode);
  const add = (name: string, permissions: readonly PermissionId[], isEmployeeDefaultRole = false) => {
    const id = tables.roles.newId(businessId);
    tables.roles.add({
      id,
      businessId,
      name: say(name),
      permissions,
      isEmployeeDefaultRole,
      sortOrder: Number(id.slice(-3)),
    });
    return id;
  };
  // A manager runs the salon; its money and its accounts stay with the owner.
  const { payments: _, other: __, ...areas } = PERMISSION_IDS;
  return {
    manager: add('Manager', [
      ...Object.values(areas).flat(),
      'CAN_ACCESS_PARTNER_CONNECT',
      'CAN_MANAGE_PARTNER_CONNECT_PUBLIC_CHANNELS',
    ]),
    stylist: add(
      'Stylist',
      [
        'OWN_CALENDAR',
        'CAN_BOOK_APPOINTMENTS',
        'MANAGE_OWN_BLOCKED_TIMES',
        'CAN_CHECKOUT_SALES',
        'CUSTOMERS',
        'CAN_SEE_CUSTOMER_DETAILS',
        'CAN_SEE_CUSTOMER_FULL_NAME',
        'VIEW_NOTES',
        'MANAGE_OWN_NOTES',
        'VIEW_CUSTOMER_CONNECT_AT_ALL_LOCATIONS',
        'ROSTER_SEE_OWN',
        'ACCESS_REPORTS',
        'CAN_ACCESS_PARTNER_CONNECT',
      ],
      true,
    ),
    frontDesk: add('Front desk', [
      'OWN_CALENDAR',
      'ALL_CALENDARS',
      'CAN_BOOK_APPOINTMENTS',
      'MANAGE_OWN_BLOCKED_TIMES',
      'MANAGE_ALL_BLOCKED_TIMES',
      'CAN_CHECKOUT_SALES',
      'CAN_ADD_TIPS_AT_CHECKOUT',
      'CAN_COLLECT_CASH',
      'INVOICES',
      'DAILY_SALES',
      'CUSTOMERS',
      'CAN_SEE_CUSTOMER_DETAILS',
      'CAN_SEE_CUSTOMER_FULL_NAME',
      'CAN_SEE_CUSTOMER_CONTACT_DETAILS',
      'VIEW_NOTES',
      'MANAGE_OWN_NOTES',
      'DISPLAY_CLIENT_RESPONSES',
      'EDIT_CLIENT_RESPONSES',
      'ROSTER_SEE_OWN',
    ]),
    // People who may do almost nothing.
    trainee: add('Trainee', ['CUSTOMERS', 'CAN_ACCESS_PARTNER_CONNECT']),
  };
}
