/*
 * Gallery pages that show the switch in its positions and states. Most examples go through
 * `Remembering`, which keeps the state that `Switch` itself leaves to its caller.
 */
import { useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Switch, type SwitchProps } from './Switch.tsx';

const column = css({ display: 'grid', gap: '200', maxWidth: '[480px]' });

/**
 * `isSelected` is only the starting value here. The state and `onChange` come after the spread, so
 * they replace those in `props`.
 */
function Remembering(props: SwitchProps) {
  const [isOn, setOn] = useState(props.isSelected);
  return <Switch {...props} isSelected={isOn} onChange={(event) => setOn(event.target.checked)} />;
}

export default {
  Positions: () => (
    <div className={column}>
      <Remembering label="Online booking" description="After its label on a phone, else before it" />
      <Remembering label="Always before" switchPosition="left" isSelected />
      <Remembering label="Always after" switchPosition="right" />
    </div>
  ),
  // The first example uses `Switch` directly without `onChange`: nobody passes back the requested
  // state, so it stays on.
  States: () => (
    <div className={column}>
      <Switch label="Refuses to go off" isSelected />
      <Remembering label="Locked off" isDisabled />
      <Remembering label="Locked on" description="Ask the owner to change this" isSelected isDisabled />
      <Remembering label="Reminders" isLabelHidden />
    </div>
  ),
};
