/*
 * Lets the person override the policy's fees for single services and saves only what differs from
 * the server. The services are read when the dialog opens and turned into a record of fees by
 * service id, which holds the edits for all rows. On saving, the edits are validated, joined with
 * a fresh read of the stored fees, and sent as one mutation per changed service. The strategy
 * decides whether the first fee is the deposit or the late cancellation fee, and that choice must
 * be the same for reading, labelling and writing.
 */
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import type { NumberWithUnit } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { setAppointmentProtectionServiceSetting } from '#src/payment-processing/shared/paymentPolicy.graphql.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useEdited } from '#src/shared-ui/clashes/useEdited.ts';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { appointmentProtectionServiceSettings } from './policySettings.graphql.ts';
import { useLastRead } from './policySettings.ts';
import {
  PAYMENT_POLICY_FIELDS as FIELDS,
  type PolicyValues,
  toFeeField,
  toFeeValue,
  validateFee,
  validatePercentage,
} from './policyValues.ts';
import { type OwnFees, ServiceFeeRow, type ServiceSetting } from './ServiceFeeRow.tsx';
import { ServiceFeesList } from './ServiceFeesList.tsx';
import { DEFAULT_SERVICE_FILTERS, serviceSettingsFilters } from './serviceFilters.tsx';

/**
 * Only an empty text means the policy applies. "0" gives CUSTOM, which is how a service gets no
 * fee.
 */
const variantOf = (text: string) => (text === '' ? 'DEFAULT' : 'CUSTOM');

/**
 * Throws on a failed read, so a save can't go on to compare against missing data.
 */
const readServices = async () => (await readOrThrow(appointmentProtectionServiceSettings, {})).services;

type FeesByService = Readonly<Record<string, OwnFees>>;

/**
 * Writes the fee of the current strategy only. The other strategy's fee isn't part of the input.
 */
function saveServiceFees(serviceId: string, isDeposit: boolean, { fee, noShow }: OwnFees) {
  const ofFee = isDeposit
    ? ({
        [FIELDS.DEPOSIT_FEE_VARIANT]: variantOf(fee.number),
        [FIELDS.DEPOSIT_FEE]: toFeeValue(fee),
      } as const)
    : ({
        [FIELDS.CANCELLATION_FEE_VARIANT]: variantOf(fee.number),
        [FIELDS.CANCELLATION_FEE]: toFeeValue(fee),
      } as const);
  // An empty no-show fee is sent as null along with the DEFAULT variant. Otherwise the trip
  // through Number tidies the text: "07.50" becomes "7.5".
  const input = {
    serviceId,
    ...ofFee,
    [FIELDS.NO_SHOW_FEE_VARIANT]: variantOf(noShow),
    [FIELDS.NO_SHOW_FEE_PERCENTAGE]: noShow === '' ? null : String(Number(noShow)),
  } as const;
  // A failed mutation resolves with an error in its result instead of rejecting, so the caller has
  // to look at each result.
  return mainGraphqlClient.mutation(setAppointmentProtectionServiceSetting, { input }).toPromise();
}

function ServiceFees({
  policy,
  onChanged,
  closeModal,
}: RoutedModalProps & { policy: PolicyValues; onChanged: () => void }) {
  const [{ data, error }, retry] = useGatewayQuery({
    query: appointmentProtectionServiceSettings,
    requestPolicy: 'network-only',
  });
  // Null until the first read arrives. The body then shows a skeleton or the load failure, and
  // saving is disabled.
  const services = useLastRead(data?.services ?? null);

  const { formatPrice } = usePriceFormatter();
  const isDeposit = policy.strategy === 'DEPOSIT';
  // Any strategy other than a deposit is treated as one with a late cancellation fee.
  const field = isDeposit ? FIELDS.DEPOSIT_FEE : FIELDS.CANCELLATION_FEE;
  const feeName = isDeposit ? __('Deposit') : __('Late cancellation fee');
  const usual = { fee: policy[field], noShow: policy.noShowFeePercentage };
  // A missing no-show percentage becomes an empty text, the form's sign for following the policy.
  // The usual unit is passed along for fees that may bring none of their own.
  const storedFees = (service: ServiceSetting): OwnFees => ({
    fee: toFeeField(service[field], usual.fee.type),
    noShow: service.noShowFeePercentage ?? '',
  });
  const byService = (all: readonly ServiceSetting[]): FeesByService =>
    Object.fromEntries(all.map((service) => [service.serviceId, storedFees(service)]));
  // Kept here by service, because a row forgets everything when it scrolls out of view.
  const { before, mine, isEdited, edit } = useEdited(byService(services ?? []));
  // Falls back to the stored fees for a service that has no entry among the edits.
  const feesOf = (service: ServiceSetting) => mine[service.serviceId] ?? storedFees(service);

  // Puts one clashing value into words. The name is a path such as "42.fee" or "42.noShow", split
  // into service id and part, so ids must not contain a dot.
  const join = useJoinWithStored<FeesByService>((name, value) => {
    const [id, part] = name.split('.');
    const service = services?.find(({ serviceId }) => serviceId === id)?.name;
    // The fee is an object with number and unit, while the no-show fee is a bare text that always
    // counts as a percentage.
    const { number, type } =
      part === 'fee' ? (value as NumberWithUnit) : { number: value as string, type: 'PERCENTAGE' };
    const amount =
      type === 'PERCENTAGE'
        ? formatPercentage({ percentage: Number(number) })
        : formatPrice({ price: number });
    return {
      label: [service, part === 'fee' ? feeName : __('No-show fee')].join(DotCharacter),
      words: number === '' ? __('Same as your policy') : amount,
    };
  });

  /** Keeps a colleague's changes to other fees. Returns nothing if the person would rather look again. */
  async function readChanges() {
    // Reads again at the moment of saving, because the services on screen may be out of date by
    // then.
    const stored = byService(await readServices());
    // Marks a fee as one value, so that its number and its unit aren't treated as separate
    // changes.
    const isWhole = (name: string) => name.endsWith('.fee');
    const fees = await join({ before, mine, stored, isWhole });
    // Compares the joined fees with the fresh read and keeps the differences. If one of three
    // services was edited, one is saved; if a colleague has already stored the same fee, none is.
    return fees && Object.entries(fees).filter(([id, own]) => !deepEqual(own, stored[id]));
  }

  async function save() {
    // Checks all services, not just the visible ones, since a wrong fee may be scrolled away or
    // filtered out. The toast names the first one found, as its own error message may not be on
    // screen.
    const wrong = services?.find(
      (service) => validateFee(feesOf(service).fee) ?? validatePercentage(feesOf(service).noShow),
    );
    if (wrong)
      return toastService.addErrorToast(__('Check the fees for %{service}.', { service: wrong.name }));
    // A failed read ends up as undefined after its toast, just as when the person chooses to look
    // again. Both stop here with the dialog open and the edits kept.
    const changed = await readChanges().catch(() => {
      toastService.addErrorToast(__('Some fees couldn’t be saved. Please try again.'));
    });
    if (!changed) return undefined;
    // The mutations run side by side, so some may succeed while others fail.
    const results = await Promise.all(changed.map(([id, fees]) => saveServiceFees(id, isDeposit, fees)));
    // Comes before the error check because even a partly failed save may have changed stored fees.
    onChanged();
    if (results.some((result) => result.error))
      return toastService.addErrorToast(__('Some fees couldn’t be saved. Please try again.'));
    // An empty list of changes is still a list, so it gets this far and the dialog closes without
    // a toast.
    if (results.length) toastService.addSuccessToast(__('Service fees saved'));
    return closeModal();
  }

  // Serves both the Cancel button and the modal's own closing, so neither can drop edits without
  // asking.
  function close() {
    if (!isEdited) return closeModal();
    const question = {
      title: __('Discard your changes?'),
      ctaLabel: __('Discard'),
      cancelLabel: __('Keep editing'),
    };
    return void confirm({ ...question, variant: 'destructive', onConfirm: () => closeModal() });
  }

  return (
    <FiltersProvider
      ContextInstance={serviceSettingsFilters.Context}
      prefix="service-settings"
      defaultValues={DEFAULT_SERVICE_FILTERS}
    >
      <Modal isOpen title={__('Fees by service')} size="wider" mobileHeight="full" onClose={close}>
        <Modal.Header description={__('Leave a field empty to use your policy. Enter 0 for no fee.')} />
        <Modal.Body>
          {services ? (
            <ServiceFeesList services={services} feeName={feeName}>
              {(service) => (
                <ServiceFeeRow
                  service={service}
                  feeName={feeName}
                  usual={usual}
                  fees={feesOf(service)}
                  onChange={(fees) => edit({ ...mine, [service.serviceId]: fees })}
                />
              )}
            </ServiceFeesList>
          ) : (
            <Modal.Body.Section>
              {error ? <LoadFailure isWhole onRetry={retry} /> : <Skeleton height={320} />}
            </Modal.Body.Section>
          )}
        </Modal.Body>
        <Modal.Footer align="end">
          <Button variant="secondary" onAction={close}>
            {__('Cancel')}
          </Button>
          <Button isDisabled={!services} onAction={save}>
            {__('Save')}
          </Button>
        </Modal.Footer>
      </Modal>
    </FiltersProvider>
  );
}

export const ServiceFeesModal = createModalRoute(ServiceFees, 'service-fees');
