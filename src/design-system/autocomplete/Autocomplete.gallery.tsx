/*
 * A controlled field drives the list: typing updates `text`, which goes to the field as its value
 * and to the autocomplete as the text to filter by. Choosing a suggestion prints its key below the
 * field and leaves the typed text alone. The last item uses the typed text as its own `textValue`,
 * so it is compared with itself and can stay in the list when no client matches.
 */
import { useState } from 'react';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Autocomplete } from './Autocomplete.tsx';

/**
 * The first name doubles as the item's key, so it must be unique: choosing Elif Kaya prints
 * "Chosen: Elif".
 */
const CLIENTS = [
  ['Zoë', 'Marsh'],
  ['Elif', 'Kaya'],
  ['Joana', 'Costa'],
  ['Grace', 'Mbeki'],
] as const;

function Clients() {
  const [text, setText] = useState('');
  // Undefined until the first choice, which keeps the output empty.
  const [chosen, setChosen] = useState<string>();
  return (
    <>
      <Autocomplete
        label="Clients"
        inputValue={text}
        onAction={(key) => setChosen(String(key))}
        triggerComponent={(ref, props) => (
          <div ref={ref} style={{ maxWidth: 320 }}>
            <TextField
              {...props}

              aria-label="Client"
              placeholder="Type a name"
              value={text}
              onChange={(event) => setText(event.target.value)}
            />
          </div>
        )}
      >
        <Autocomplete.Section title="Clients">
          {CLIENTS.map(([firstName, lastName]) => (
            <Autocomplete.Item key={firstName} textValue={`${firstName} ${lastName}`}>
              <Autocomplete.ItemContent
                title={`${firstName} ${lastName}`}
                prefix={<Avatar size="s" firstName={firstName} lastName={lastName} />}
              />
            </Autocomplete.Item>
          ))}
        </Autocomplete.Section>
        <Autocomplete.Item key="new" textValue={text || 'new'}>
          <Autocomplete.ItemContent title="Add new client" prefixIcon={PlusIcon} variant="accent" />
        </Autocomplete.Item>
      </Autocomplete>
      <Text as="output">{chosen && `Chosen: ${chosen}`}</Text>
    </>
  );
}

export default { Clients };
