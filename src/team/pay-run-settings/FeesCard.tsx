/*
 * Shows a switch for each pay run fee and stores a change as soon as a switch is flipped. The card
 * reads the list of fees that are switched on and hands that list, with its reload function, to
 * every switch. A switch is on if its fee is in the list. After a change is stored, the card's
 * list is read again, so the switches go back to sharing one stored state.
 */
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { useOptimisticValue } from '#src/settings/shared/useOptimisticValue.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { __ } from '#src/team/texts.ts';
import { PAY_RUN_FEE_SETTINGS } from '#src/team/wire.ts';
import { switchPayRunFee, usePayRunFees } from './payRunSettings.ts';

const { BookingFees, NewClientFees, PaymentProcessingFees } = PAY_RUN_FEE_SETTINGS;

/**
 * The order here is the order on the card. Each fee also serves as the React key of its switch, so
 * a fee may appear only once.
 */
const texts = () => [
  {
    fee: PaymentProcessingFees,
    label: __('Payment processing fees'),
    description: __('The cost of card payments'),
  },
  {
    fee: NewClientFees,
    label: __('New client fees'),
    description: __('The cost of new clients from the marketplace'),
  },
  {
    fee: BookingFees,
    label: __('Booking fees'),
    description: __('The cost of marketplace bookings'),
  },
];

interface Saving {
  /**
   * The fees that are switched on; one that is missing from the list is off.
   */
  fees: readonly string[];
  onSaved: () => unknown;
}

function FeeSwitch({ fee, fees, onSaved, ...words }: Saving & ReturnType<typeof texts>[number]) {
  async function save(isOn: boolean) {
    try {
      await switchPayRunFee(fee, isOn);
      // Waits for the card's reload, so the save counts as finished only once the list has been
      // read again.
      await onSaved();
    } catch (error) {
      handleSettingsError(error, __('Failed to update pay run settings'));
      // Thrown again after the message, because useOptimisticValue would otherwise take the failed
      // save for a successful one.
      throw error;
    }
  }
  const [isSelected, setSelected] = useOptimisticValue({ initialValue: fees.includes(fee), action: save });
  return (
    <Switch
      {...words}
      switchPosition="right"
      isSelected={isSelected}
      onChange={({ target }) => void setSelected(target.checked)}
    />
  );
}

/** Which fees the team shares. */
export function FeesCard() {
  // Data is checked before the error below, so the switches stay in place as long as there is a
  // list to show, even if a later read fails.
  const { data, error, reload, retry } = usePayRunFees();
  return (
    <SettingsCard
      title={__('Fees')}
      description={__('What is deducted from commissions before they’re paid')}
    >
      {data ? (
        texts().map((one) => <FeeSwitch key={one.fee} {...one} fees={data} onSaved={reload} />)
      ) : error ? (
        <LoadFailure isWhole error={error} onRetry={retry} />
      ) : (
        <Skeleton height={160} />
      )}
    </SettingsCard>
  );
}
