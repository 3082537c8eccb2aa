/*
 * Describes a role in at most two sentences by counting how many of each area's permissions it
 * holds. Areas held completely go into one list and areas held in part into another, both in the
 * order of `PERMISSION_GROUPS`; the names are then fitted to the middle of a sentence and joined.
 * The role names "none" and "owner" skip the counting and have fixed texts.
 */
import { PERMISSION_IDS } from '#src/accounts/wire.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { __ } from '#src/team/texts.ts';

/** What a role may do in each area, for its summary. */
export const PERMISSION_GROUPS: readonly { id: string; name: string; permissionIds: readonly string[] }[] = [
  { id: 'calendar', name: __('Calendar'), permissionIds: PERMISSION_IDS.calendar },
  { id: 'sales', name: __('Sales'), permissionIds: PERMISSION_IDS.sales },
  { id: 'clients', name: __('Clients'), permissionIds: PERMISSION_IDS.clients },
  { id: 'catalog', name: __('Catalog'), permissionIds: PERMISSION_IDS.catalog },
  { id: 'online_profile', name: __('Online profile'), permissionIds: PERMISSION_IDS.onlineProfile },
  { id: 'marketing', name: __('Marketing'), permissionIds: PERMISSION_IDS.marketing },
  { id: 'team', name: __('Team'), permissionIds: PERMISSION_IDS.team },
  { id: 'reports', name: __('Reports'), permissionIds: PERMISSION_IDS.reports },
  { id: 'payments', name: __('Payments and wallet'), permissionIds: PERMISSION_IDS.payments },
  { id: 'workspace', name: __('Workspace'), permissionIds: PERMISSION_IDS.workspace },
];

/** German nouns keep their capital. */
function inSentence(name: string) {
  const language = getCurrentLanguage();
  // A locale tag needs hyphens: `toLocaleLowerCase` throws a `RangeError` for "pt_BR" but accepts
  // "pt-BR".
  return language.startsWith('de') ? name : name.toLocaleLowerCase(language.replace('_', '-'));
}

/**
 * Two and three areas have texts of their own, so that translations can order and punctuate them
 * differently. In English, three areas become "calendar, sales, and clients": all but the last are
 * joined into `list`, and the last follows "and".
 */
function joinAreas(areas: readonly string[]) {
  const [first = '', second = ''] = areas;
  if (areas.length < 2) return first;
  if (areas.length === 2) return __('%{first} and %{second}', { first, second });
  return __('%{list}, and %{last}', { list: areas.slice(0, -1).join(comma()), last: areas.at(-1)! });
}

/** A short summary of what a role may do. */
export function describeRoleAccess({ name, permissions }: { name: string; permissions: readonly string[] }) {
  // Reserved names count in any letter case and win over whatever permissions are passed along.
  const reserved = name.toLowerCase();
  if (reserved === 'none') return __('No access to workspace features.');
  if (reserved === 'owner') return __('Full access to all areas.');

  const held = new Set(permissions);
  const full: string[] = [];
  const partial: string[] = [];
  for (const group of PERMISSION_GROUPS) {
    const count = group.permissionIds.filter((id) => held.has(id)).length;
    // An area with no held permission goes into neither list. With 3 of 4 permissions an area is
    // partial, with 4 of 4 it is full. Ids that belong to no group are never counted.
    if (count) (count === group.permissionIds.length ? full : partial).push(inSentence(group.name));
  }
  // An empty list must not produce a sentence, since `joinAreas` would give it an empty name.
  const sentences = [
    ...(full.length ? [__('Full access to %{areas}', { areas: joinAreas(full) })] : []),
    ...(partial.length ? [__('Partial access to %{areas}', { areas: joinAreas(partial) })] : []),
  ];
  // The sentences carry no full stop of their own. "Full access to sales" and "Partial access to
  // calendar" are joined with ". " and closed with a final ".".
  return sentences.length ? `${sentences.join('. ')}.` : __('No access to any areas.');
}
