/*
 * Edits one way of earning points in a routed modal. The guard comes first: without the
 * permission, people are redirected and the form isn't mounted. The form then looks up the slug
 * from the URL in `CAMPAIGNS`, waits until the campaigns are passed in, and fills its fields from
 * the campaign of that kind, or from defaults if there is none yet. Numbers stay strings while
 * they are edited; `save` turns them back and sends only the fields that the rule has.
 */
import { type ComponentType, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { LOYALTY_PATHS } from '#src/clients/paths.ts';
import { mapLoyaltyFieldErrors } from '#src/clients/rewards/loyaltyFieldErrors.ts';
import { PointsValueField } from '#src/clients/rewards/PointsValueField.tsx';
import { __ } from '#src/clients/texts.ts';
import { EARN_LIMIT_PERIOD, type EarnLimitPeriod } from '#src/clients/wire.ts';
import { getDisplayName } from '#src/core/components/getDisplayName.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type Campaign, campaignOf, CAMPAIGNS } from './campaigns.ts';
import { LoyaltyPointsOverview, savePointsCampaign } from './loyaltyProgram.graphql.ts';
import { writeProgram } from './loyaltyProgram.ts';
import { EARN_LIMIT_PERIOD_NAMES } from './periodWords.ts';

const Fields = FormBinding.of<Values>();

/** People who may not change the program are sent to the tab with its points. */
export function withCampaignModalGuard<Props extends object>(Inner: ComponentType<Props>) {
  function Guarded(props: Props) {
    // The permission is read on each render, so gaining or losing it while the modal is open
    // switches between the form and the redirect.
    const { manageLoyaltySettings } = usePermissions();
    // Navigation is a side effect, so it waits for the effect instead of running during the
    // render.
    useEffect(() => {
      if (!manageLoyaltySettings) redirectTo(LOYALTY_PATHS.POINTS);
    }, [manageLoyaltySettings]);
    // Nothing is rendered while the redirect is under way, so the hooks and requests of `Inner`
    // don't start for people who may not use it.
    return manageLoyaltySettings && <Inner {...props} />;
  }
  Guarded.displayName = `withCampaignModalGuard(${getDisplayName(Inner as ComponentType<never>)})`;
  return Guarded;
}

/**
 * The form's state. Amounts are strings because a field can be empty while somebody types, and
 * `Number('')` would turn that into 0.
 */
interface Values {
  rateValue: string;
  earnLimit: string;
  earnLimitPeriod: EarnLimitPeriod;
  minimumAppointmentValue: string;
}

/**
 * Turns a campaign into form values. The defaults come first and the campaign is spread over them,
 * so its own properties win; spreading `undefined` adds nothing. Without a campaign the result is
 * `rateValue: ''`, `earnLimit: '1'`, `'THIRTY_DAYS'` and `minimumAppointmentValue: '5'`.
 */
const toValues = (campaign: Campaign | undefined): Values => {
  const { rateValue, earnLimit, earnLimitPeriod, minimumAppointmentValue } = {
    rateValue: undefined,
    earnLimit: 1,
    earnLimitPeriod: 'THIRTY_DAYS' as const,
    minimumAppointmentValue: 5,
    ...campaign,
  };
  // A missing rate becomes an empty string, so that the field starts blank and not with the word
  // "undefined".
  return {
    rateValue: String(rateValue ?? ''),
    earnLimit: String(earnLimit),
    earnLimitPeriod,
    minimumAppointmentValue: String(minimumAppointmentValue),
  };
};

/**
 * Leads from a path in the mutation's input to the form field that shows its error. The keys have
 * to follow the input built in `save`; a path that isn't listed, such as `input.kind`, gives
 * `undefined`.
 */
const FIELDS: Record<string, keyof Values> = {
  'input.earnLimit': 'earnLimit',
  'input.earnLimitPeriod': 'earnLimitPeriod',
  'input.rateValue': 'rateValue',
  'input.minimumAppointmentValue': 'minimumAppointmentValue',
};

/**
 * Stands in for the form while the campaigns are missing. It has the rule's own title and can be
 * closed, so nobody has to wait for the data to leave.
 */
const WaitingCampaign = ({
  title,
  qaType,
  onClose,
}: {
  title: string;
  qaType: string;
  onClose: () => void;
}) => (
  <Modal isOpen title={title} onClose={onClose}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>
        <Flex direction="vertical" gap="300" aria-busy qaType={qaType}>
          {[1, 2, 3].map((index) => (
            <Skeleton key={index} height={68} />
          ))}
        </Flex>
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);

const required = formValidators.required();

function EarningRule({
  campaigns,
  match,
  closeModal,
}: { campaigns: readonly Campaign[] | undefined } & RoutedModalProps) {
  // The hooks come before both early returns below, because React needs them to run in the same
  // order on each render.
  const { money } = useBusinessFormats();
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  const rule = CAMPAIGNS.find(({ slug }) => slug === match.params.rule);
  // A slug that isn't in `CAMPAIGNS`, for example from an old bookmark, closes the modal.
  useEffect(() => {
    if (!rule) closeModal({ redirect: true });
  }, [rule, closeModal]);
  // Covers the render before the effect above has closed the modal, and lets the code below rely
  // on `rule`.
  if (!rule) return null;

  const { kind, title, qaPrefix, rateLabel, hasLimit, hasLeastValue } = rule;
  const close = () => closeModal();
  // The form is mounted only once the campaigns are there, so its initial values come from the
  // real campaign and not from the defaults.
  if (!campaigns) return <WaitingCampaign title={title()} qaType={`${qaPrefix}-skeleton`} onClose={close} />;

  const save = ({ rateValue, earnLimit, earnLimitPeriod, minimumAppointmentValue }: Values) => {
    // Spreading `false` adds nothing, so a field that the rule doesn't have is left out, although
    // the form values still hold its default. With `hasLimit` alone, a rate of '10' and the
    // default limit, an existing campaign is sent as `kind`, `rateValue: 10`, `earnLimit: 1` and
    // `earnLimitPeriod: 'THIRTY_DAYS'`. Editing doesn't send `isActive`, so a disabled rule isn't
    // enabled by the way.
    const input = {
      kind,
      rateValue: Number(rateValue),
      ...(hasLimit && { earnLimit: Number(earnLimit), earnLimitPeriod }),
      ...(hasLeastValue && { minimumAppointmentValue: Number(minimumAppointmentValue) }),
      // A new rule is active from the start.
      ...(!campaignOf(campaigns, kind) && { isActive: true }),
    };
    return writeProgram(savePointsCampaign, { input });
  };
  const { Select, AmountField } = Fields;
  return (
    <FormBinding
      initialValues={toValues(campaignOf(campaigns, kind))}
      stored={{
        // Reads the campaign anew and passes it through the same `toValues` as the initial values,
        // so both have the same shape and can be compared field by field.
        read: async () =>
          toValues(campaignOf((await readOrThrow(LoyaltyPointsOverview, {})).pointsCampaigns, kind)),
        tables: ['loyaltySettings'],
      }}
      onSubmit={saveAndClose({
        save,
        explain: (error) => mapLoyaltyFieldErrors(error, (path) => FIELDS[path]),
        done: __('Points rule saved'),
        close,
      })}
    >
      <SettingsModalForm width="medium" title={title()} onClose={close}>
        <PointsValueField<Values> name="rateValue" label={rateLabel(money('1'))} />
        {hasLimit && (
          <>
            <AmountField
              name="earnLimit"
              label={__('How often a client can earn these points')}
              precision={0}
              onlyPositive
              allowEmpty
              validate={[required, formValidators.floatMin(__('The number'), 1)]}
            />
            <Select name="earnLimitPeriod" label={__('Within')}>
              {EARN_LIMIT_PERIOD.map((period) => (
                <Select.Option key={period} value={period}>
                  {EARN_LIMIT_PERIOD_NAMES[period]()}
                </Select.Option>
              ))}
            </Select>
          </>
        )}
        {hasLeastValue && (
          <AmountField
            name="minimumAppointmentValue"
            label={__('Minimum appointment value')}
            currencySymbol={currencySymbol}
            precision={0}
            onlyPositive
            allowEmpty
            validate={required}
          />
        )}
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * The name 'rule' has to match `match.params.rule` in `EarningRule`. The points tab fills it by
 * calling `navigateTo([slug])`.
 */
export const CampaignModal = createModalRoute<{ campaigns: readonly Campaign[] | undefined }>(
  withCampaignModalGuard(EarningRule),
  'earn',
  'rule',
);
