/*
 * Shows the older colour and choice controls at work. The two colour samples hold the state
 * themselves, because palette and position helper report a colour without keeping it. The choices
 * have fixed states and handlers that do nothing.
 */
import { useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { ColorPalette } from './ColorPalette.tsx';
import { getColorPickerPosition, HEX_COLOR_PATTERN } from './colorPicking.ts';
import { PlainActionButton, Radio, Switch } from './olderChoices.tsx';

const nothing = () => {};
const COLORS = [
  { label: 'Sea', value: '#A5DFF8' },
  { label: 'Moss', value: '#BBECB5' },
  { label: 'Rose', value: '#FFC3C9' },
];
const area = css({ display: 'block', width: '[240px]', height: '[120px]', borderRadius: 'm' });

/**
 * The chosen value goes through `onChange` into state and comes back as `value`. If it failed the
 * pattern, the test would give false, which React renders as nothing.
 */
function Palette() {
  const [color, setColor] = useState(COLORS[0]!.value);
  return (
    <Core flex="column" alignItems="flex-start" space="8">
      <ColorPalette colors={COLORS} value={color} onChange={setColor} />
      <output>{HEX_COLOR_PATTERN.test(color) && color}</output>
    </Core>
  );
}

function Area() {
  const [color, setColor] = useState('hsl(200 80% 60%)');
  return (
    <button
      type="button"
      aria-label="Pick a colour"
      className={area}
      style={{ background: color }}
      onPointerMove={({ clientX, clientY, currentTarget }) => {
        // Pointer coordinates and the button's rectangle are both measured from the window's
        // corner, so they can be subtracted. At the centre of the 240 by 120 area, 120 / 240 and
        // 60 / 120 give hue 180, saturation 50 and brightness 50, hence `hsl(180 50% 50%)`.
        const picked = getColorPickerPosition(clientX, clientY, currentTarget);
        setColor(`hsl(${picked.newHue} ${picked.newSaturation}% ${picked.newBrightness}%)`);
      }}
    />
  );
}

export default {
  Colours: Palette,
  'A colour by its place': Area,
  Choices: () => (
    <Core flex="row" wrap="wrap" alignItems="center" space="24">
      <Radio checked label="Every week" onChange={nothing} />
      <Radio disabled label="Every month" onChange={nothing} />
      <Switch checked aria-label="Books online" onChange={nothing} />
      <Switch locked aria-label="Takes deposits" onChange={nothing} />
      <PlainActionButton onAction={nothing}>Reset</PlainActionButton>
    </Core>
  ),
};
