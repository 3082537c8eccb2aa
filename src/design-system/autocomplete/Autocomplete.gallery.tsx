import { useState } from 'react';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Autocomplete } from './Autocomplete.tsx';

const input = css({
  width: '[320px]',
  height: '600',
  paddingInline: '200',
  border: '1px solid var(--color-border-neutral)',
  borderRadius: 'm',
});

const CLIENTS = [
  ['Zoë', 'Marsh'],
  ['Elif', 'Kaya'],
  ['Joana', 'Costa'],
  ['Grace', 'Mbeki'],
] as const;

function Clients() {
  const [text, setText] = useState('');
  const [chosen, setChosen] = useState<string>();
  return (
    <>
      <Autocomplete
        label="Clients"
        inputValue={text}
        onAction={(key) => setChosen(String(key))}
        triggerComponent={(ref, props) => (
          <input
            ref={ref}
            {...props}
            className={input}
            aria-label="Client"
            placeholder="Type a name"
            value={text}
            onChange={(event) => setText(event.target.value)}
          />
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
