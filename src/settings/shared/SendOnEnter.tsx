import type { ReactNode } from 'react';
import { __ } from '#src/settings/texts.ts';

/** Round a form that sends nothing by itself: Enter does what the button beside it does. */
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
