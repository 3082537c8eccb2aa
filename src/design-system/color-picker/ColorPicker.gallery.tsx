/*
 * Pairs the picker with a text field over one shared colour string. Half-typed codes such as "#69"
 * reach the picker too, which then falls back to the numbers last picked in it.
 */
import { useState } from 'react';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ColorPicker } from './ColorPicker.tsx';

function WithField() {
  const [color, setColor] = useState('#6950f3');
  return (
    <Flex direction="column" gap="200" css={{ width: '[280px]' }}>
      <ColorPicker value={color} onChange={setColor} />
      <TextField
        label="Hex code"
        inputDir="ltr"
        prefix={<TextField.SwatchPrefix />}
        value={color}
        onChange={(event) => setColor(event.target.value)}
      />
    </Flex>
  );
}

export default { 'With a field': WithField };
