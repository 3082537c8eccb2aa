/*
 * Gallery pages that show checkboxes and radios in their various looks. Only `Consent` holds
 * state; the other examples get fixed props, so a press doesn't change them.
 */
import { useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from './Checkbox.tsx';
import { Radio } from './Radio.tsx';

const column = css({ display: 'grid', gap: '200', maxWidth: '[480px]' });

function Consent() {
  const [isChecked, setChecked] = useState(false);
  // Counts clicks apart from the ticked state: `onClick` goes to the row and `onChange` to the
  // input. The number shows how many clicks reach the row for one press, also when the press lands
  // on the link in the label.
  const [presses, setPresses] = useState(0);
  return (
    <div className={column}>
      <Checkbox
        label={
          <>
            I accept the <Link linkTo="/dev/gallery/checkbox?bare=1#terms" text="terms" />
          </>
        }
        description="You can withdraw this at any time"
        isChecked={isChecked}
        onChange={(event) => setChecked(event.target.checked)}
        onClick={() => setPresses(presses + 1)}
      />
      <Text as="output">Presses: {presses}</Text>
    </div>
  );
}

export default {
  'With a link': Consent,
  // None of these passes `onChange`. The input is controlled, with `isChecked` false by default,
  // so React puts each one back after a press.
  States: () => (
    <div className={column}>
      <Checkbox label="Not ticked" />
      <Checkbox label="Ticked" isChecked />
      <Checkbox label="Some" isIndeterminate />
      <Checkbox label="Required" error="Tick this to go on" />
      <Checkbox label="Disabled" description="Ask the owner to change this" isDisabled />
      <Checkbox label="Disabled and ticked" isChecked isDisabled />
      <Checkbox label="Select all" isLabelHidden />
    </div>
  ),
  // These radios have no `name`, so the browser doesn't group them and several can be shown as
  // chosen at once.
  Radio: () => (
    <div className={column}>
      <Radio label="Not chosen" />
      <Radio label="Chosen" isSelected />
      <Radio label="Chosen, with an error" isSelected error="This time is taken" />
      <Radio label="Disabled and chosen" isSelected isDisabled />
    </div>
  ),
};
