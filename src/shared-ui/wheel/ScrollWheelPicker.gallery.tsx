/*
 * Shows the wheel in two states: one that keeps its own value and lists what it reports, and one
 * disabled at a fixed value.
 */
import { useState } from 'react';
import { ScrollWheelPicker } from './ScrollWheelPicker.tsx';

const rows = [15, 30, 45, 60, 90].map((minutes) => (
  <ScrollWheelPicker.Item key={minutes} value={minutes}>
    {`${minutes} min`}
  </ScrollWheelPicker.Item>
));

function Lengths() {
  // Stays empty at first: the wheel starts on the first row without reporting it.
  const [reports, setReports] = useState<number[]>([]);
  return (
    <div style={{ maxWidth: 320 }}>
      <ScrollWheelPicker
        aria-label="Length"
        onValueChange={(value: number) => setReports([...reports, value])}
      >
        {rows}
      </ScrollWheelPicker>
      <output>Reported: {reports.join(', ')}</output>
    </div>
  );
}

export default {
  Lengths,
  Disabled: () => (
    <div style={{ maxWidth: 320 }}>
      <ScrollWheelPicker aria-label="Break" disabled selectedValue={45}>
        {rows}
      </ScrollWheelPicker>
    </div>
  ),
};
