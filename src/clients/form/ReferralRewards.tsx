/*
 * Shows the rewards of a referral as checkboxes and records which of them are wanted.
 * ReferralRewardsOf first asks whether an existing client has bought anything, and mounts
 * ReferralRewards only if not; a new client needs no such question. The form's values stay
 * undefined until somebody changes a checkbox, and undefined is shown as selected.
 */
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { tightColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { LOYALTY_STATUS } from '#src/clients/wire.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { ClientFormValues } from './clientFormValues.ts';
import { ReferredClientPurchases, referralModalReferrerRewardTemplates } from './referralRewards.graphql.ts';

const Fields = FormBinding.of<ClientFormValues>();

/**
 * One shared object serves as the query's variables, so they keep the same identity on every
 * render.
 */
const NOTHING = {};

/** A referral only brings rewards until the client's first purchase. */
export function ReferralRewardsOf({
  customerId,
  referrerName,
}: {
  customerId: string;
  referrerName: string;
}) {
  const { data } = useClientQuery(ReferredClientPurchases, { customerId });
  // The comparison with false matters: while the answer is loading or missing the value is
  // undefined, and no rewards are shown.
  return data?.customer?.hasPurchased === false && <ReferralRewards referrerName={referrerName} />;
}

/** The rewards that both clients get for the referral. All are selected by default. */
export function ReferralRewards({ referrerName }: { referrerName: string }) {
  const { values, setFieldValue } = Fields.useFormContext();
  const program = useClientQuery(referralModalReferrerRewardTemplates, NOTHING).data?.loyaltyReferralsSetting;
  // This also covers a programme that hasn't loaded yet, whose status is undefined.
  if (program?.status !== LOYALTY_STATUS.ACTIVE) return null;
  const { refereeRewardTemplate: referee, referrerRewardTemplates: offered } = program;
  if (!referee && !offered.length) return null;

  // Undefined means no choice yet, so every offered reward counts as chosen. An empty list is a
  // real choice of none and must not fall back to the default.
  const chosen = values.referrerRewardTemplateIds ?? offered.map(({ id }) => id);
  // The first checkbox has three states in the form: undefined is the default and shows as
  // checked, null is declined, and an id is chosen again. The others edit a copy of the list: with
  // a and b offered, clearing b stores [a], clearing a as well stores [], and checking b then
  // stores [b].
  return (
    <div className={tightColumn}>
      <Text font="body-s-medium">{__('Rewards for the referral')}</Text>
      {referee && (
        <Checkbox
          label={__('%{reward} for this client', { reward: referee.name })}
          isChecked={values.refereeRewardTemplateId !== null}
          onChange={({ target }) =>
            void setFieldValue('refereeRewardTemplateId', target.checked ? referee.id : null)
          }
        />
      )}
      {offered.map(({ id, name }) => (
        <Checkbox
          key={id}
          label={__('%{reward} for %{name} after this client’s first purchase', {
            reward: name,
            name: referrerName,
          })}
          isChecked={chosen.includes(id)}
          onChange={({ target }) =>
            void setFieldValue(
              'referrerRewardTemplateIds',
              target.checked ? [...chosen, id] : chosen.filter((other) => other !== id),
            )
          }
        />
      ))}
    </div>
  );
}
