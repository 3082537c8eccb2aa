/*
 * Lets the user choose how one team member is paid, and ask that person for bank details if a
 * transfer isn't possible yet. `SelectPaymentMethod` loads the data for the employee named in the
 * route and shows a spinner or a failure until it is there; `Methods` then holds the choice.
 * Nothing is stored here: Apply hands the choice to the caller's `onSelectPaymentMethod` and
 * closes the modal afterwards. Requesting bank details is separate and takes effect at once.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { __ } from '#src/team/texts.ts';
import { TEAM_MEMBER_PAY_METHODS } from '#src/team/wire.ts';
import { labelOfPayMethod, type PayMethods, requestBankAccountDetails, usePayMethods } from './payMethods.ts';

const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });

interface SelectPaymentMethodProps {
  /** Returns a person's current choice. */
  chosen?: (employeeId: string) => string | null | undefined;
  /** The choice applies to one pay run, unless the person makes it the default. */
  isForOnePayRun?: boolean;
  /**
   * May return a promise, which is awaited before the modal closes. `setDefault` can only be false
   * if `isForOnePayRun` is set.
   */
  onSelectPaymentMethod: (employeeId: string, method: string, setDefault: boolean) => unknown;
}

type ModalProps = SelectPaymentMethodProps & RoutedModalProps;

/**
 * `Methods` is mounted only once the data is there, because it works out its initial choice from
 * it. Moving its state up here would fix the choice before the methods are known.
 */
function SelectPaymentMethod(props: ModalProps) {
  const { employeeId } = props.match.params;
  const { data, error, retry } = usePayMethods(employeeId);
  return (
    <Modal isOpen title={__('Select pay method')} onClose={props.closeModal}>
      <Modal.Header />
      {data ? (
        <Methods methods={data} {...props} />
      ) : (
        <Modal.Body>
          <Modal.Body.Section>
            {error ? <LoadFailure isWhole error={error} onRetry={retry} /> : <PageSpinner />}
          </Modal.Body.Section>
        </Modal.Body>
      )}
    </Modal>
  );
}

function Methods({
  methods,
  chosen,
  isForOnePayRun,
  onSelectPaymentMethod,
  closeModal,
}: ModalProps & { methods: PayMethods }) {
  const { employeeId, paymentMethodAvailabilities, bankAccount, isBankAccountRequested, canSendMoney } =
    methods;
  // The person may be absent from the store, so the name falls back to an empty string and the
  // email is read optionally throughout.
  const person = useSelector(employeeSelectors.getEmployeeDict)[employeeId];
  const firstName = person?.firstName ?? '';
  // Starts as true for a lasting choice and as false for a single pay run, where the switch below
  // can turn it on.
  const [setDefault, setSetDefault] = useState(!isForOnePayRun);
  // A wallet can't be requested here, so it is offered only if there is one.
  const offered = Object.values(TEAM_MEMBER_PAY_METHODS).filter(
    (name) =>
      (canSendMoney && name === TEAM_MEMBER_PAY_METHODS.BANK_TRANSFER) ||
      paymentMethodAvailabilities.some((one) => one.value && one.name === name),
  );
  // The caller's choice for this person comes first; null or undefined falls back to the stored
  // method.
  const present = chosen?.(employeeId) ?? methods.paymentMethod;
  // A present method that isn't offered, such as a wallet that is no longer available, is replaced
  // by `OFFLINE`. The initial value is used on the first render only, so reloaded data doesn't
  // overwrite what the user has picked since.
  const [method, setMethod] = useState(
    offered.some((name) => name === present) ? present : TEAM_MEMBER_PAY_METHODS.OFFLINE,
  );
  // Being offered isn't enough to be usable. With `canSendMoney` set, bank transfer is listed even
  // if its availability is false; choosing it then makes `isOpen` false, which disables Apply and
  // brings up the request for bank details.
  const isOpen = paymentMethodAvailabilities.some(({ name, value }) => value && name === method);

  // The order matters: if the caller's promise rejects, `closeModal` isn't reached and the modal
  // stays open with the choice intact.
  async function apply() {
    await onSelectPaymentMethod(employeeId, method, setDefault);
    closeModal();
  }
  // Serves both callouts. It sends the request without touching the chosen method or closing the
  // modal.
  const ask = () =>
    withOutcome(requestBankAccountDetails(employeeId), {
      done: __('We’ve emailed %{firstName} and asked for their bank details', { firstName }),
      failed: __('The email couldn’t be sent. Please try again.'),
    });

  // The two callouts exclude each other, since one needs `isOpen` to be false and the other needs
  // it to be true. Without an email address the first still appears, asking for one and leaving
  // out its button, while the second is dropped entirely. The switch is tied to `isOpen` as well,
  // so a default can't be set for a method that can't be applied.
  return (
    <>
      <Modal.Body>
        <Modal.Body.Section>
          <div className={column}>
            <ChoiceListRadio
              name="pay-method"
              label={__('Pay method')}
              isLabelHidden
              value={method}
              onChange={setMethod}
            >
              {offered.map((name) => (
                <ChoiceListRadio.Item
                  key={name}
                  id={`pay-method-${name}`}
                  value={name}
                  label={labelOfPayMethod(name)}
                  description={
                    name === TEAM_MEMBER_PAY_METHODS.BANK_TRANSFER && bankAccount
                      ? __('To the account ending in %{digits}', { digits: bankAccount })
                      : undefined
                  }
                />
              ))}
            </ChoiceListRadio>
            {!isOpen && (
              <Callout
                variant="neutral"
                title={__('We need bank details from %{firstName}', { firstName })}
                description={
                  isBankAccountRequested
                    ? __(
                        'We’ve asked for their bank details by email. Once we have them, they’ll be paid by bank transfer.',
                      )
                    : person?.email
                      ? __('We’ll email %{email} to ask for their bank details.', { email: person.email })
                      : __('Add their email address first so that we can ask for their bank details.')
                }
                suffix={
                  person?.email && (
                    <Button variant="secondary" size="s" onAction={ask}>
                      {isBankAccountRequested ? __('Request again') : __('Request bank details')}
                    </Button>
                  )
                }
              />
            )}
            {isOpen && method === TEAM_MEMBER_PAY_METHODS.BANK_TRANSFER && person?.email && (
              <Callout
                variant="neutral"
                title={__('Has the bank account changed?')}
                description={
                  isBankAccountRequested
                    ? __(
                        'We’ve asked for the new bank details by email. Until we have them, pay will go to the current account.',
                      )
                    : __('We’ll email %{email} to ask for the new bank details.', { email: person.email })
                }
                suffix={
                  <Button variant="secondary" size="s" onAction={ask}>
                    {isBankAccountRequested ? __('Request again') : __('Request bank details')}
                  </Button>
                }
              />
            )}
            {isForOnePayRun && isOpen && (
              <Switch
                label={__('Use for future pay runs, too')}
                isSelected={setDefault}
                onChange={({ target }) => setSetDefault(target.checked)}
              />
            )}
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={() => closeModal()}>
            {__('Cancel')}
          </Button>
          <Button isDisabled={!isOpen} onAction={apply}>
            {__('Apply')}
          </Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </>
  );
}

/**
 * The last argument names the route's parameter, read above from `match.params`. Callers supply
 * its value by position, as `PayMethodSection` does with `navigateTo([person.id])`.
 */
export const SelectPaymentMethodModal = createModalRoute(
  SelectPaymentMethod,
  'select-payment-method',
  'employeeId',
);
