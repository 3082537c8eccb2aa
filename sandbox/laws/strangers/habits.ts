// How a salon has set up what clients meet online.
import { KINDS } from '#sandbox/engines/automatedMessages/kinds.ts';
import { changeMessage } from '#sandbox/engines/automatedMessages/settings.ts';
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { ProtectionSetting } from '#sandbox/model/protection.ts';
import type { ClientNotificationType } from '#src/communication/wire.ts';
import type { Salon } from './openSalon.ts';

/**
 * `as const` keeps `FIXED` a literal type instead of a plain string.
 */
const FIVE = { type: 'FIXED', value: '5' } as const;
/**
 * Starts from the policy that policyOf gives, then sets both fees, and spreads `policy` last so
 * that it wins. What a habit doesn't name stays as it was found.
 */
const protect = ({ tables }: Salon, policy: Partial<ProtectionSetting>) =>
  tables.protectionSettings.add({
    ...policyOf(tables, SALON),
    depositFee: FIVE,
    cancellationFee: FIVE,
    ...policy,
  });

/**
 * The key describes the habit, and the function applies it to the salon it is given. Three of them
 * set the same `strategy` through protect, so they are alternatives rather than additions.
 */
export const HABITS: Record<string, (salon: Salon) => void> = {
  'all messages, by email and text'({ world }) {
    // Runs over the keys of KINDS, so a kind added there is switched on here too.
    for (const type of Object.keys(KINDS) as ClientNotificationType[])
      changeMessage(world, SALON, type, { status: 'ENABLED', channels: ['EMAIL', 'SMS'] });
  },
  'a waitlist': ({ tables }) =>
    tables.waitlistSettings.add({
      ...tables.waitlistSettingsOf(SALON),
      marketplaceEnabled: true,
      waitlistType: 'AUTOMATIC',
    }),
  'a questionnaire for each visit'({ tables }) {
    // Only the first questionnaire is changed, and there has to be one: without it, reading `id`
    // throws.
    const [form] = tables.formDefinitionsOf(SALON);
    tables.formDefinitions.change(form!.id, { allServicesIncluded: true, frequency: 'always' });
  },
  // Leaves `newClientsOnly` as policyOf gives it, unlike the last habit.
  deposits: (salon) => protect(salon, { strategy: 'DEPOSIT' }),
  'cards as a guarantee': (salon) => protect(salon, { strategy: 'CARD_CONFIRMATION' }),
  'clients stay with the same person': ({ tables }) =>
    tables.onlineBookingSettings.add({
      ...onlineBookingOf(tables, SALON),
      id: SALON,
      stickyBookingSetting: 'same_team_member',
    }),
  'deals once per client'({ tables }) {
    // Changes the deals that exist and adds none, so a salon without deals stays as it is.
    for (const { id } of tables.dealsOf(SALON)) tables.deals.change(id, { oncePerClient: true });
  },
  'an assistant that chats'({ tables }) {
    // Both fields are set together, for every receptionist of the salon.
    for (const { id } of tables.receptionistsOf(SALON))
      tables.receptionists.change(id, { enabledChannels: 'VOICE_AND_CHAT', isChatProvisioned: true });
  },
  'deposits from new clients': (salon) => protect(salon, { strategy: 'DEPOSIT', newClientsOnly: true }),
};
