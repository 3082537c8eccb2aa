/*
 * Draws the last wizard step, where the whole waitlist entry can be read before it is saved.
 * Client, services and times are shown read-only, and their edit buttons pass a step name to
 * `onRevise`, so the parent decides where to go. The note is the exception: it is edited in place
 * and written straight to the draft in the entry context. Items, times and note come from that
 * context, while the client arrives as a prop because the draft holds only a customer id.
 */
import type { ReactNode } from 'react';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { __ } from '#src/appointments/texts.ts';
import { Section } from '#src/appointments/view-drawer/Section.tsx';
import { NOTE_MAX_LENGTH } from '#src/appointments/wire.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  BODY_UNDER_TITLE,
  PreferredTimesList,
  RequestedItemCard,
  spread,
  type WaitingClient,
  WaitingClientLine,
} from './entryParts.tsx';
import { useWaitlistEntryContext, type WaitlistEntryDetails } from './WaitlistEntryContext.ts';
import { SaveWaitlistEntryFooter } from './wizardFooters.tsx';

/**
 * Spaces a part's heading row from its content; the larger gap between parts is set on the drawer
 * body.
 */
const part = css({ display: 'flex', flexDirection: 'column', gap: '100' });

export type WizardStep = 'client' | 'services' | 'times' | 'review';

/**
 * The button shows only an icon, so `editLabel` serves both as its hidden label and as its tooltip
 * title.
 */
function Part(props: { title: string; editLabel: string; onEdit: () => void; children: ReactNode }) {
  return (
    <section className={part}>
      <div className={spread}>
        <Text as="h3" font="header-xs-semibold">
          {props.title}
        </Text>
        <Button
          variant="tertiary"
          icon={EditIcon}
          isLabelHidden
          title={props.editLabel}
          onAction={props.onEdit}
        >
          {props.editLabel}
        </Button>
      </div>
      {props.children}
    </section>
  );
}

/**
 * The counter stays hidden until the note nears its limit: with exactly 100 characters left it is
 * still hidden, with 99 left it appears. It counts the text as typed, including outer spaces that
 * `toEntryInput` trims off later.
 */
function WaitlistNotesField() {
  const { waitlistEntryDetails, setNotes } = useWaitlistEntryContext();
  return (
    <Section title={__('Notes')}>
      <TextArea
        name="notes"
        aria-label={__('Notes')}
        placeholder={__('Add a note')}
        rows={2}
        maxLength={NOTE_MAX_LENGTH}
        showCounter={waitlistEntryDetails.note.length > NOTE_MAX_LENGTH - 100}
        value={waitlistEntryDetails.note}
        onChange={({ target }) => setNotes(target.value)}
      />
    </Section>
  );
}

interface ReviewStepProps {
  title: string;
  /**
   * Null shows a callout in place of the client line; the rest of the step is drawn as usual.
   */
  client: WaitingClient | null;
  /**
   * Called here with 'client', 'services' or 'times', never with 'review'.
   */
  onRevise: (step: WizardStep) => void;
  onSave: (details: WaitlistEntryDetails) => unknown;
  onBack: () => void;
}

/** The whole entry. Pressing a part opens it for editing. */
export function ReviewStep({ title, client, onRevise, onSave, onBack }: ReviewStepProps) {
  // `locationId` can be null in the draft and is passed on to the item cards unchanged.
  const { requestedOfferItems, preferredTimes, locationId } = useWaitlistEntryContext().waitlistEntryDetails;
  return (
    <>
      <StepHeader title={title} onBack={onBack} />
      <Drawer.Body isPadded css={{ ...BODY_UNDER_TITLE, gap: '250' }}>
        <Part title={__('Client')} editLabel={__('Change client')} onEdit={() => onRevise('client')}>
          {client ? (
            <WaitingClientLine client={client} />
          ) : (
            <Callout description={__('No client selected yet')} />
          )}
        </Part>
        <Part title={__('Services')} editLabel={__('Change services')} onEdit={() => onRevise('services')}>
          {requestedOfferItems.map((item) => (
            <RequestedItemCard key={item.key} item={item} locationId={locationId} />
          ))}
        </Part>
        <Part
          title={__('Preferred dates and times')}
          editLabel={__('Change dates and times')}
          onEdit={() => onRevise('times')}
        >
          <PreferredTimesList times={preferredTimes} />
        </Part>
        <WaitlistNotesField />
      </Drawer.Body>
      <SaveWaitlistEntryFooter onSave={onSave} />
    </>
  );
}
