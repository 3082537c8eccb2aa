/*
 * Shows the slider in several states for the gallery. Slider keeps no value of its own, so a small
 * wrapper stores what it reports and passes it back, which lets the thumbs move.
 */
import { useState } from 'react';
import { FieldsInGallery } from '#src/design-system/fields/fieldsInGallery.tsx';
import { Slider } from './Slider.tsx';

function Example({ value: first, ...rest }: Omit<Parameters<typeof Slider>[0], 'onChange'>) {
  // The prop is only the starting value; useState ignores later changes to it.
  const [value, setValue] = useState(first);
  return <Slider {...rest} value={value} onChange={setValue} />;
}

/**
 * Three options have the indexes 0 to 2, so the value [0, 2] reads "A - C".
 */
const LEVELS = [{ label: 'A' }, { label: 'B' }, { label: 'C' }];

export default {
  States: () => (
    <FieldsInGallery>
      <Example label="Zoom" value={60} description="How much of the day is in view" />
      <Example label="Levels" value={[0, 2]} options={LEVELS} />
      <Example
        label="Deposit"
        value={0.1}
        maxValue={0.3}
        step={0.1}
        showStepMarks
        size="large"
        formatOptions={{ style: 'percent' }}
      />
      <Example label="Failed" value={[20, 60]} error="Choose a narrower range" />
      <Example label="Disabled" value={30} disabled />
    </FieldsInGallery>
  ),
};
