import { type ReactNode, useState } from 'react';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shared-ui/texts.ts';

const choices = css({ display: 'grid', gap: '300' });

/** The texts of the question, the same wherever it is asked. */
export const clashTexts = () => ({
  title: __('Someone else has changed this, too'),
  description: __('Choose which version to keep. Your other changes won’t be lost.'),
  save: __('Save'),
});

/** A field that two people have changed differently. */
export interface ClashWords {
  name: string;
  label: ReactNode;
  mine: ReactNode;
  stored: ReactNode;
}

interface ClashChoicesProps {
  clashes: readonly ClashWords[];
  /** Receives the names of the fields for which the other person's saved version is kept. */
  onChange: (taken: readonly string[]) => void;
}

export function ClashChoices({ clashes, onChange }: ClashChoicesProps) {
  const [taken, setTaken] = useState<readonly string[]>([]);
  function choose(name: string, version: string) {
    const others = taken.filter((one) => one !== name);
    const next = version === 'stored' ? [...others, name] : others;
    setTaken(next);
    onChange(next);
  }
  return (
    <div className={choices}>
      {clashes.map(({ name, label, mine, stored }) => (
        <ChoiceListRadio
          key={name}
          name={name}
          label={label}
          value={taken.includes(name) ? 'stored' : 'mine'}
          onChange={(version) => choose(name, version)}
        >
          <ChoiceListRadio.Item value="mine" label={__('Your change')} description={mine} />
          <ChoiceListRadio.Item value="stored" label={__('Their change')} description={stored} />
        </ChoiceListRadio>
      ))}
    </div>
  );
}
