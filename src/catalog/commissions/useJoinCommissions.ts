/*
 * Brings edited commissions together with the settings stored by now. The returned function
 * queries the settings again, reduces the earlier, edited and stored choices to a comparable form,
 * and passes the three to `join`. The result has the same campaign ids as the changes, or is
 * undefined if `join` gives nothing.
 */
import { useRef } from 'react';
import { dataOf } from '#src/core/graphql/answers.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { STAFF_SERVICE_ENDPOINTS } from '#src/team/paths.ts';
import {
  type CommissionChange,
  type CommissionChoice,
  getCommissionLabel,
  holdingCampaign,
  ownCommission,
  toCommissionChoice,
} from './commissionRules.ts';
import { getServiceCommissionSettingsV2 } from './commissions.graphql.ts';

type Changes = Readonly<Record<string, CommissionChange>>;

const choicesOf = (
  changes: Changes,
  read: (change: CommissionChange, campaignId: string) => CommissionChoice,
) =>
  Object.fromEntries(
    Object.entries(changes).map(([id, change]) => [id, ownCommission(read(change, id))] as const),
  );

/**
 * Somebody else may have changed the same rates, possibly in the team's commission settings. Returns what to save, or
 * nothing if the person wants to check the changes first.
 */
export function useJoinCommissions(team: readonly { id: string; name: string }[]) {
  const { formatPrice } = usePriceFormatter();
  // Filled before `join` is called and read by its callback for the labels; a ref passes the names
  // on without another render.
  const names = useRef<Record<string, string | undefined>>({});
  const join = useJoinWithStored<Record<string, CommissionChoice>>((campaignId, value) => {
    const { customRate, currentOption } = value as CommissionChoice;
    return {
      label: names.current[campaignId],
      words: getCommissionLabel(customRate, formatPrice, currentOption),
    };
  });

  return async (serviceId: string, changes: Changes): Promise<Changes | undefined> => {
    const ids = Object.keys(changes);
    // Without changes there is nothing to compare, so the query is skipped.
    if (!ids.length) return changes;
    const { employeeCommissionSettings: newest } = dataOf(
      await queryAnew(
        getServiceCommissionSettingsV2,
        { input: { serviceId } },
        { url: STAFF_SERVICE_ENDPOINTS.commissions },
      ),
    ).getServiceCommissionSettingsV2;
    // Finds the employee's settings by campaign id, as the changes don't say whose campaign it is.
    const settingsOf = (id: string) =>
      newest.find(({ campaigns }) => campaigns.some(({ campaignId }) => campaignId === id));
    for (const id of ids)
      names.current[id] = team.find((member) => member.id === settingsOf(id)?.employeeId)?.name;

    const joined = await join({
      before: choicesOf(changes, ({ before }) => before),
      mine: choicesOf(changes, ({ now }) => now),
      stored: choicesOf(changes, ({ before }, id) => {
        // The campaign may have been replaced by a successor, which then supplies the stored
        // choice. If none is found, `before` stands in, so the campaign doesn't count as changed
        // by somebody else.
        const holding = holdingCampaign(settingsOf(id)?.campaigns ?? [], id);
        return holding ? toCommissionChoice(holding) : before;
      }),
      // An amount is meaningless without its type, so both are compared together.
      isWhole: (name) => name !== '',
    });
    // `before` is handed back as it came in, while `now` is the joined choice.
    return (
      joined &&
      Object.fromEntries(ids.map((id) => [id, { before: changes[id]!.before, now: joined[id]! }] as const))
    );
  };
}
