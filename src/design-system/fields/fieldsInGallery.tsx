/*
 * Provides the grid for field examples and a helper that turns one field component into an entry
 * with all common states. Each example keeps its own text, so typing in one leaves the others
 * alone.
 */
import { type ComponentType, type ReactNode, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import type { InputSize } from './inputLook.ts';

/**
 * The inner min() lets a column shrink below 300px when the container is narrower, which avoids
 * overflow.
 */
const grid = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(300px, 100%), 1fr))',
  gap: '300',
});

export const FieldsInGallery = ({ children }: { children: ReactNode }) => (
  <div className={grid}>{children}</div>
);

interface Look {
  label: string;
  description?: string;
  error?: string;
  disabled?: boolean;
  size?: InputSize;
}

const STATES: (Look & { first?: string })[] = [
  { label: 'Empty', first: '', description: 'As clients see it' },
  { label: 'Filled' },
  { label: 'Failed', error: "This can't be saved" },
  { label: 'Disabled', disabled: true },
  { label: 'Small', size: 'small' },
];

/** A gallery entry that shows a field empty, filled, failed, disabled and small. */
export function statesOf(
  filled: string,
  Field: ComponentType<Look & { value: string; onChange: (value: string) => void }>,
) {
  // Defined outside the returned component, so its identity is stable and a new render keeps the
  // typed text. The default replaces only undefined: the first state's empty string stays empty.
  function Example({ first = filled, ...look }: Look & { first?: string }) {
    const [value, setValue] = useState(first);
    return <Field {...look} value={value} onChange={setValue} />;
  }
  return () => (
    <FieldsInGallery>
      {STATES.map((state) => (
        <Example key={state.label} {...state} />
      ))}
    </FieldsInGallery>
  );
}
