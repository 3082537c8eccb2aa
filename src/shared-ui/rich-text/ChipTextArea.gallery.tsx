/*
 * Examples of the chip field, with and without an error, that show the stored text in the
 * description as it is edited.
 */
import { useState } from 'react';
import { ChipTextArea } from './ChipTextArea.tsx';

/**
 * The group in the pattern makes split keep the placeholders: "Hi {Name}, your" gives "Hi ",
 * "{Name}" and ", your".
 */
const readChips = (text: string) =>
  text.split(/(\{\w+\})/).map((part) => {
    const [, label] = /^\{(\w+)\}$/.exec(part) ?? [];
    return label ? { text: part, label, isFaulty: label === 'Code' } : part;
  });

function Field({ error }: { error?: string }) {
  const [value, setValue] = useState('Hi {Name}, your code is {Code}.\nSee you soon!');
  return (
    <ChipTextArea
      label="Message"
      description={`As it is kept: ${value}`}
      rows={4}
      value={value}
      error={error}
      readChips={readChips}
      onChange={setValue}
    />
  );
}

export default {
  'With chips': () => <Field />,
  'With an error': () => <Field error="This code has run out." />,
};
