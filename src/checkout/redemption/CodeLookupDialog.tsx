/*
 * Asks for a code, looks it up through the find function it is given and hands a hit to onFound.
 * The trimmed input is what gets looked up and compared. A miss is stored together with its code,
 * and the message at the field is worked out from that on each render. The caller supplies the
 * wording for each error code and whatever stands below the field.
 */
import type { CombinedError } from '@urql/core';
import { type ReactNode, useState } from 'react';
import { getOrderErrorCode } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { __ } from '#src/checkout/texts.ts';
import type { RedemptionErrorCode } from '#src/checkout/wire.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { type RedemptionMessages, toRedemptionErrorCode } from './redemptionRules.ts';

interface CodeLookupProps<Found> {
  title: string;
  label: string;
  name: string;
  messages: RedemptionMessages;
  /**
   * Failures are read from error in the resolved answer; lookUp doesn't catch a rejection.
   */
  find: (code: string) => Promise<{ data?: { found: Found }; error?: CombinedError }>;
  onFound: (found: Found) => void;
  onClose: () => void;
  /** Rendered below the field, with the last code that wasn't found. */
  children: (unknownCode: string) => ReactNode;
}

export function CodeLookupDialog<Found>(props: CodeLookupProps<Found>) {
  const { title, label, name, messages, find, onFound, onClose, children } = props;
  const [typed, setTyped] = useState('');
  const [refused, setRefused] = useState<{ code: string; reason?: RedemptionErrorCode }>();
  const code = typed.trim();

  async function lookUp() {
    // An empty code is refused without a request; its missing reason is read as EMPTY below.
    if (!code) return setRefused({ code });
    const { data, error } = await find(code);
    if (data) return onFound(data.found);
    const reason = toRedemptionErrorCode(getOrderErrorCode(error));
    if (reason === 'UNKNOWN')
      reportError(error, { message: 'Failed to look a code up' }, { area: 'checkout' });
    return setRefused({ code, reason });
  }

  // The message shows only while the field still holds the refused code. After 'AB1' is refused,
  // typing 'AB12' hides it, and going back to 'AB1' shows it again without a new lookup. Before
  // the first submit there is no refused code, so an untouched empty field has no error.
  const reason = refused?.code === code ? (refused.reason ?? 'EMPTY') : undefined;
  return (
    <CheckoutDialog title={title} submitLabel={__('Find')} onSubmit={lookUp} onClose={onClose}>
      <TextField
        label={label}
        name={name}
        value={typed}
        autoComplete="off"
        autoCapitalize="characters"
        spellCheck={false}
        error={reason && (reason === 'EMPTY' ? __('Enter a code') : messages[reason]())}
        onChange={({ target }) => setTyped(target.value)}
      />
      {children(reason === 'NOT_FOUND' ? code : '')}
    </CheckoutDialog>
  );
}
