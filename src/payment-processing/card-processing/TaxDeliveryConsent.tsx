/*
 * Shows a card with a switch for each legal entity that says whether its tax forms come
 * electronically. One query brings the consents for all of them, and the ids among those that
 * agreed give each switch its initial value. A change goes through useOptimisticValue, which has
 * the saving mutation as its action. A failed save shows a toast and is then thrown on to that
 * hook.
 */
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { getVerifiedEntityName, type LegalEntity } from '#src/settings/shared/legalEntities.ts';
import { useOptimisticValue } from '#src/settings/shared/useOptimisticValue.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { overview_taxConsents } from './overview.graphql.ts';
import { useUpdateTaxDeliveryConsent } from './taxDelivery.ts';

/**
 * Kept outside the component so that the query gets the same object on each render.
 */
const NO_VARIABLES = {};

/** For each legal entity, whether its 1099-K tax forms come electronically. */
export function TaxDeliveryConsent({ legalEntities }: { legalEntities: readonly LegalEntity[] }) {
  const { data, error, retry } = useNewestQuery(overview_taxConsents, NO_VARIABLES);
  // Undefined until the data is there, so no switch appears before its position is known. An
  // entity that has no agreeing consent in the list starts as off.
  const agreed = data?.taxElectronicDeliveryConsents.filter((one) => one.agreedToElectronic);
  return (
    <Card qaType="tax-delivery-consent">
      <Flex direction="vertical" gap="200" padding="200">
        <CardHead
          title={__('1099-K tax forms')}
          description={__(
            'Get your tax forms electronically instead of on paper. You can change this at any time.',
          )}
        />
        {Boolean(error) && <LoadFailure onRetry={retry} />}
        {!data && !error && <Skeleton height={24} />}
        {agreed &&
          legalEntities.map((entity) => (
            <ConsentSwitch
              key={entity.id}
              entity={entity}
              isAgreed={agreed.some(({ id }) => id === entity.id)}
            />
          ))}
      </Flex>
    </Card>
  );
}

function ConsentSwitch({ entity, isAgreed }: { entity: LegalEntity; isAgreed: boolean }) {
  const { updateConsent } = useUpdateTaxDeliveryConsent();
  // updateConsent reports a failure in its result, and this turns it into a rejection. If it
  // returned after the toast instead, useOptimisticValue would see the same outcome as for a
  // successful save.
  async function save(agreedToElectronic: boolean) {
    const { error } = await updateConsent(entity.id, agreedToElectronic);
    if (!error) return;
    toastService.addErrorToast(__('Your choice couldn’t be saved. Try again.'));
    throw error;
  }
  const [isOn, setOn] = useOptimisticValue({ initialValue: isAgreed, action: save });
  return (
    <Switch
      name={`electronic-tax-forms-${entity.id}`}
      switchPosition="right"
      css={{ width: 'fullWidth' }}
      label={__('Electronic tax forms for %{name}', { name: getVerifiedEntityName(entity) })}
      isSelected={isOn}
      onChange={({ target }) => void setOn(target.checked)}
    />
  );
}
