import type { ReactNode } from 'react';
import { __ } from '#src/settings/texts.ts';

/** For a form without a submit button of its own: Enter does what the button beside it does. */
export const SendOnEnter = ({ onSend, children }: { onSend: () => unknown; children: ReactNode }) => (
  <form
    noValidate
    onSubmit={(event) => {
      event.preventDefault();
      event.stopPropagation();
      void onSend();
    }}
  >
    {children}
    <button type="submit" hidden>
      {__('Save')}
    </button>
  </form>
);
