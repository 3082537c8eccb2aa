import { useState } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';

/** For questions before a visit is reopened whose client has been told that it was over. */
export function NotifyOfMistake({ name, onChange }: { name: string; onChange: (isWanted: boolean) => void }) {
  const [isChecked, setIsChecked] = useState(true);
  return (
    <Checkbox
      name="notifyClient"
      label={__('Notify %{name} about the change', { name })}
      description={__('We’ll let them know that the last message was a mistake.')}
      isChecked={isChecked}
      onChange={({ target }) => {
        setIsChecked(target.checked);
        onChange(target.checked);
      }}
    />
  );
}
