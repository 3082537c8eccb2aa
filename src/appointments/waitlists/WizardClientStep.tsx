/*
 * Shows the wizard step in which the user searches for the waiting client. A chosen customer is
 * converted to the smaller `WaitingClient` shape and handed to the parent, which holds the choice
 * and passes it back as `client`. Both the picker's follow-up action and the footer button lead to
 * `onNext`.
 */
import { useEffect, useRef } from 'react';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { __ } from '#src/appointments/texts.ts';
import { clientName, shownContact } from '#src/clients/shared/clientWords.ts';
import { CustomerPicker } from '#src/clients/shared/CustomerPicker.tsx';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { BODY_UNDER_TITLE, type WaitingClient } from './entryParts.tsx';
import { WizardNextFooter } from './wizardFooters.tsx';

/**
 * Missing names become empty strings and missing contact details null, the shape that waitlist
 * entries use. The contact details come from `shownContact`, not straight from the customer, so
 * its choice of what to show holds here too.
 */
function toWaitingClient(client: CustomerDetails): WaitingClient {
  const { email, contactNumber } = shownContact(client);
  return {
    id: client.id,
    firstName: client.firstName ?? '',
    lastName: client.lastName ?? '',
    fullName: clientName(client),
    email: email ?? null,
    contactNumber: contactNumber ?? null,
    blocked: Boolean(client.blocked),
  };
}

interface WizardClientStepProps {
  client: WaitingClient | null;
  onChoose: (client: WaitingClient) => void;
  onNext: () => void;
  onBack: () => void;
}

export function WizardClientStep({ client, onChoose, onNext, onBack }: WizardClientStepProps) {
  const isMobile = useIsMobile();
  // The search input is rendered inside the picker, so the effect finds it through the body
  // element around it.
  const body = useRef<HTMLDivElement>(null);
  // On a phone the keyboard would cover the list.
  useEffect(() => {
    if (!isMobile) body.current?.querySelector('input')?.focus({ preventScroll: true });
  }, [isMobile]);

  // `onSelectCustomer` can be called without a customer, and such a call leaves the parent's
  // choice as it was.
  return (
    <>
      <StepHeader
        title={__('Select a client')}
        description={__('Who’s waiting for an appointment?')}
        onBack={onBack}
      />
      <Drawer.Body ref={body} isPadded css={BODY_UNDER_TITLE}>
        <CustomerPicker
          isWizard
          prefill={client?.fullName}
          onSelectCustomer={(chosen) => chosen && onChoose(toWaitingClient(chosen))}
          postSelectionAction={onNext}
        >
          <CustomerPicker.SearchCustomerInput placeholder={__('Search client')} />
          <CustomerPicker.CustomersList />
        </CustomerPicker>
      </Drawer.Body>
      <WizardNextFooter onAction={onNext} />
    </>
  );
}
