/*
 * Lets people build the sendTo list of the surrounding form from suggestions and typed addresses.
 * The unfinished text lives in local state, while the chosen recipients live in the form field. A
 * suggestion, a key press and leaving the field all end in add, which puts the recipient into the
 * form and empties the text. The chips below the field show the form's value and remove entries
 * from it.
 */
import { type KeyboardEvent, useState } from 'react';
import { isEmail } from '#src/core/validators/isEmail.ts';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { Autocomplete } from '#src/design-system/autocomplete/Autocomplete.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/reports/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import {
  findRecipient,
  makeTypedRecipient,
  type Recipient,
  withoutRecipient,
  withRecipient,
} from './recipients.ts';

/**
 * Names just the one field that is used here, so the enclosing form has to provide sendTo but may
 * have other fields too.
 */
const Fields = FormBinding.of<{ sendTo: readonly Recipient[] }>();

const chips = css({ display: 'flex', flexWrap: 'wrap', gap: '100', marginBlockStart: '100' });

interface RecipientPickerProps {
  /** The people who are suggested while somebody types. */
  team: readonly Recipient[];
}

/** Team members by name, everybody else by their address. */
export function RecipientPicker({ team }: RecipientPickerProps) {
  const [text, setText] = useState('');
  const typed = text.trim().replace(/[,;]$/, '');
  const {
    value = [],
    error,
    setValue,
    setTouched,
  } = Fields.useFormField('sendTo', {
    // Text still in the field counts as well: a half-typed address stops the form even if others
    // are already chosen. Once the text is valid or empty, at least one chosen recipient is
    // required.
    validate(chosen: readonly Recipient[]) {
      if (typed && !isEmail(typed)) return __('Enter a valid email address');
      return chosen.length ? undefined : __('Choose who gets the report');
    },
  });

  // The text is cleared even if withRecipient finds the address in the list already, so a repeated
  // entry simply disappears from the field.
  function add(recipient: Recipient) {
    setValue(withRecipient(value, recipient));
    setText('');
  }
  function addTyped() {
    if (!typed) return;
    // Text that is no address stays in the field to be corrected, and the field is marked as
    // touched.
    if (isEmail(typed)) add(makeTypedRecipient(typed));
    else setTouched();
  }
  // After each address the field is empty, and the whole team would cover the form.
  const offered = typed ? team.filter(({ email }) => !value.some((one) => one.email === email)) : [];
  function press(event: KeyboardEvent) {
    // The list has taken the key for the suggestion that it marks.
    if (event.defaultPrevented) return;
    if (typed && ['Enter', ',', ';'].includes(event.key)) {
      // Keeps Enter from submitting the form and the separator from landing in the field.
      event.preventDefault();
      const match = findRecipient(offered, typed);
      // Looks for a second match with the first one taken out. If "osei" fits one member, that
      // member is added; if it fits two, the choice is unclear and the text is handled as a typed
      // address. A complete address is also taken as typed, even when a member matches it.
      const isOnly = match && !findRecipient(withoutRecipient(offered, match), typed);
      if (isOnly && !isEmail(typed)) add(match);
      else addTyped();
    }
    // Removes the last recipient once the field is empty. Ignoring repeated events means that
    // holding the key to clear the text doesn't go on to delete recipients.
    if (event.key === 'Backspace' && !event.repeat && !text) setValue(value.slice(0, -1));
  }

  return (
    <div>
      <Autocomplete
        label={__('Team members')}
        inputValue={text}
        onAction={(key) => add(team.find(({ id }) => id === key)!)}
        triggerComponent={(ref, inputProps) => (
          <div ref={ref}>
            <TextField
              {...inputProps}
              name="sendTo"
              label={__('Send to')}
              placeholder={__('Name or email address')}
              autoComplete="off"
              value={text}
              error={error}
              onChange={({ target }) => setText(target.value)}
              onKeyDown={(event) => {
                // Has to run before press, which relies on defaultPrevented to see whether the
                // list has used the key.
                inputProps.onKeyDown?.(event);
                press(event);
              }}
              onBlur={(event) => {
                inputProps.onBlur(event);
                // An address that was typed but not confirmed with a key is still added when the
                // focus moves on.
                addTyped();
              }}
            />
          </div>
        )}
      >
        {offered.map((member) => (
          <Autocomplete.Item key={member.id} textValue={`${member.name} ${member.email}`}>
            <Autocomplete.ItemContent title={member.name} description={member.email} />
          </Autocomplete.Item>
        ))}
      </Autocomplete>
      {value.length > 0 && (
        <ul className={chips}>
          {value.map((recipient) => {
            const shown = recipient.name ?? recipient.email;
            return (
              <li key={recipient.email}>
                <Chip
                  size="s"
                  icon={CloseCompactIcon}
                  iconPosition="right"
                  aria-label={__('Remove %{name}', { name: shown })}
                  onAction={() => setValue(withoutRecipient(value, recipient))}
                >
                  {shown}
                </Chip>
              </li>
            );
          })}
        </ul>
      )}
    </div>
  );
}
