/*
 * Shows the editor in four states, each opened by its own button: one long page, one section at a
 * time, loading and failed. The two complete examples edit the same chair with the same field
 * components and validation, and differ in how sections are laid out and who keeps track of the
 * open one. Data goes from the initial chair into the form binding, through validation and on to
 * the submit handler, which ends by closing the editor.
 */
import { useState } from 'react';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { Editor } from './Editor.tsx';

const Fields = FormBinding.of<Chair>();

interface Chair {
  name: string;
  room: string;
  price: string;
  note: string;
}

const NEW_CHAIR: Chair = { name: '', room: '', price: '', note: '' };
const required = formValidators.required();
/**
 * The keys returned here are field names, and the `fields` lists of the sections below use the
 * same names. That match lets an error on `price` mark the section "Rent". Room and note have no
 * rule, so neither can stop a save.
 */
const validateChair = ({ name, price }: Chair) => ({ name: required(name), price: required(price) });
/**
 * Resolves after 1000 ms without a result.
 */
const pause = () => new Promise((resolve) => setTimeout(resolve, 1000));

const DetailFields = () => (
  <>
    <Fields.TextField name="name" label="Name" maxLength={255} />
    <Fields.TextField name="room" label="Room" maxLength={255} />
    <Fields.TextArea name="note" label="Note" maxLength={1000} />
  </>
);

const RentFields = () => (
  <FormStructure.Row splitEqually>
    <Fields.AmountField name="price" label="Price a day" currencySymbol="£" onlyPositive />
  </FormStructure.Row>
);

/** A complete example: an editor with all sections on one page. */
function ChairEditor({ chair, onClose }: { chair: Chair; onClose: () => void }) {
  // The promise stays pending during the pause, and the editor closes only once it is over.
  // Calling `onClose` first would hide the saving state that this example can show.
  async function save() {
    await pause();
    onClose();
  }
  return (
    <Editor title="Edit chair" onClose={onClose}>
      <FormBinding initialValues={chair} validate={validateChair} onSubmit={save}>
        <Editor.LongForm
          sections={[
            { key: 'details', title: 'Details', fields: ['name'], content: <DetailFields /> },
            {
              key: 'rent',
              title: 'Rent',
              description: 'What a guest stylist pays.',
              fields: ['price'],
              content: <RentFields />,
            },
          ]}
        />
      </FormBinding>
    </Editor>
  );
}

/** For a record with many fields. Outside the gallery, the open section is part of the address. */
function SectionedChairEditor({ chair, onClose }: { chair: Chair; onClose: () => void }) {
  // The initial value must be one of the section keys below. The state is a plain string, so the
  // compiler doesn't catch a misspelt key. The form calls the setter too: if a save fails on
  // `price` alone while "details" is open, it sets "rent", and the fields of that section are
  // rendered instead.
  const [activeSection, navigateToSection] = useState('details');
  return (
    <Editor title="Edit chair" onClose={onClose}>
      <FormBinding initialValues={chair} validate={validateChair} onSubmit={onClose}>
        <Editor.SectionedForm
          activeSection={activeSection}
          navigateToSection={navigateToSection}
          sections={[
            { key: 'details', title: 'Details', fields: ['name'] },
            { key: 'rent', title: 'Rent', fields: ['price'] },
          ]}
        >
          <FormStructure.Section>
            <FormStructure.Section.Header size="s" title={activeSection === 'details' ? 'Details' : 'Rent'} />
            <FormStructure.Section.Body>
              {activeSection === 'details' ? <DetailFields /> : <RentFields />}
            </FormStructure.Section.Body>
          </FormStructure.Section>
        </Editor.SectionedForm>
      </FormBinding>
    </Editor>
  );
}

function Examples() {
  // One name holds which example is open, so two editors are never shown together. "Loading" and
  // "Failed" share a branch: for "Loading" the `error` expression gives `false`, which the waiting
  // editor treats as no failure.
  const [open, setOpen] = useState('');
  // Also serves as the retry action of the failed example, which therefore closes instead of
  // loading again.
  const close = () => setOpen('');
  return (
    <>
      <ButtonGroup>
        {['Edit', 'Edit by section', 'Loading', 'Failed'].map((name) => (
          <Button key={name} variant="secondary" onAction={() => setOpen(name)}>
            {name}
          </Button>
        ))}
      </ButtonGroup>
      {open === 'Edit' && <ChairEditor chair={NEW_CHAIR} onClose={close} />}
      {open === 'Edit by section' && <SectionedChairEditor chair={NEW_CHAIR} onClose={close} />}
      {(open === 'Loading' || open === 'Failed') && (
        <Editor title="Edit chair" onClose={close}>
          <Editor.Waiting error={open === 'Failed' && new Error('No connection')} onRetry={close} />
        </Editor>
      )}
    </>
  );
}

export default { 'A whole editor': Examples };
