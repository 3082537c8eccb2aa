/*
 * Shows the text fields in the gallery, one entry for each key of the default export. Entries made
 * with statesOf get their value and change handler from there and only adapt the handler, because
 * the fields report an event while statesOf expects the text. The remaining entries arrange their
 * own examples in the same grid.
 */
import { useState } from 'react';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { EmailField } from './EmailField.tsx';
import { TextAreaSkeleton, TextFieldSkeleton } from './FieldSkeleton.tsx';
import { FieldsInGallery, statesOf } from './fieldsInGallery.tsx';
import { PasswordField, type PasswordRule } from './PasswordField.tsx';
import { SearchField } from './SearchField.tsx';
import { TextArea } from './TextArea.tsx';
import { TextField } from './TextField.tsx';

/**
 * The sample password "scissors" has exactly 8 characters and no digit, so it meets the first rule
 * and breaks the second. The filled example therefore shows both outcomes at once.
 */
const RULES: PasswordRule[] = [
  { label: 'At least 8 characters', isValid: (password) => password.length >= 8 },
  { label: 'One number', isValid: (password) => /\d/.test(password) },
];

/**
 * All four fields share one text. Typing in the first changes the others, and a clear button in
 * any of the first three empties them all.
 */
function Search() {
  // Starts filled, because an empty field would show no clear button.
  const [text, setText] = useState('Grace');
  // Only the first field adds a change handler. The others are readOnly, since React warns about a
  // value that has neither.
  const search = { value: text, onClear: () => setText(''), placeholder: 'Search clients' };
  return (
    <FieldsInGallery>
      <SearchField {...search} onChange={(event) => setText(event.target.value)} />
      <SearchField {...search} readOnly label="Rounded" isLabelHidden isRounded size="small" />
      <SearchField {...search} readOnly label="Loading" isLabelHidden isLoading />
      <SearchField {...search} readOnly label="Compact" isLabelHidden isCompact size="small" />
    </FieldsInGallery>
  );
}

export default {
  Text: statesOf('Home visit', ({ onChange, ...field }) => (
    <TextField {...field} placeholder="Enter name" onChange={(event) => onChange(event.target.value)} />
  )),
  // These fields are mostly uncontrolled and keep their own text, so no state is needed here. The
  // link has a fixed value and is readOnly for that reason.
  Affixes: () => (
    <FieldsInGallery>
      <TextField label="Address" prefix={<TextField.IconPrefix icon={MapPinIcon} />} showRequiredHint />
      <TextField
        label="Duration"
        suffix={<TextField.TextSuffix>min</TextField.TextSuffix>}
        isRequired
        showRequiredHint
      />
      <TextField
        label="Client"
        defaultValue="Grace Mbeki"
        prefix={<TextField.AvatarPrefix firstName="Grace" lastName="Mbeki" />}
      />
      <TextField
        label="Code"
        defaultValue="SPRING"
        success="10% off"
        suffix={<TextField.LinkSuffix text="Apply" onAction={() => {}} />}
      />
      <TextField
        label="Link"
        readOnly
        value="quorvel.example/fern"
        fieldSuffix={
          <TextField.Button size="l" icon={CopyIcon} isLabelHidden>
            Copy
          </TextField.Button>
        }
      />
    </FieldsInGallery>
  ),
  Search,
  Email: statesOf('grace@mail.example', ({ onChange, ...field }) => (
    <EmailField {...field} onChange={(event) => onChange(event.target.value)} />
  )),
  Password: statesOf('scissors', ({ onChange, ...field }) => (
    <PasswordField {...field} validators={RULES} onChange={(event) => onChange(event.target.value)} />
  )),
  'Text area': statesOf('Prefers the chair by the window.', ({ onChange, ...field }) => (
    <TextArea {...field} maxLength={500} onChange={(event) => onChange(event.target.value)} />
  )),
  // Placeholders for a field in both sizes and for a text area, with no value or handler to pass.
  Loading: () => (
    <FieldsInGallery>
      <TextFieldSkeleton />
      <TextFieldSkeleton size="small" />
      <TextAreaSkeleton />
    </FieldsInGallery>
  ),
};
