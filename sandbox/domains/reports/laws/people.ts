// Nobody works on reports: they tell what the others do. One manager sees only one location, and the accounts follow.
import type { People } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';

const SETUP_PAGE = 'http://127.0.0.1:4300/add-ons/xero/setup';

export async function prepare({ tables, member, ask, mutate, today }: Salon) {
  // Everything here is done through need and change on the salon's own tables, so it must run
  // before the laws ask their first question.
  const manager = tables.employees.need(member('Tomasz'));
  const role = tables.roles.need(manager.roleId);
  tables.employees.change(manager.id, { locationIds: [PLACES[0]] });
  // The right is taken from the role and not from the person, so whoever else holds the role loses
  // it too.
  tables.roles.change(role.id, {
    permissions: role.permissions.filter((right) => right !== 'ALL_LOCATIONS'),
  });

  // Each service has several variants, which are one row in a report.
  for (const level of [...tables.pricingLevels.all()]) {
    if (tables.services.get(level.serviceId)?.businessId !== SALON) continue;
    // The loop runs over a copy of the levels because it adds to the same table. Without the copy,
    // a new 'Long' row could be split in its turn.
    tables.pricingLevels.change(level.id, { name: 'Short' });
    tables.pricingLevels.add({ ...level, id: tables.pricingLevels.newId(SALON), name: 'Long' });
  }

  const consent = new URLSearchParams({
    redirect_uri: SETUP_PAGE,
    state: 'x',
    organisation: 'xero-5-1',
  });
  // The redirect isn't followed, because the code is in its location header.
  const { headers } = await ask(`/accounting/xero/answer?${consent}`, { redirect: 'manual' });
  const code = new URL(headers.get('location')!).searchParams.get('code');
  const { integration } = await mutate(
    'DataIntegrations_completeXeroAuthentication',
    { code, redirectUri: SETUP_PAGE },
    'integration { id }',
  );
  // The sync starts at today's midnight, with no accounts mapped yet.
  const settings = { syncStartDate: `${today()}T00:00:00Z`, newAccounts: [], mappings: [] };
  await mutate('DataIntegrations_completeXeroOnboarding', { integrationId: integration.id, settings });
}

export const people = (): People => ({ actions: {} });
