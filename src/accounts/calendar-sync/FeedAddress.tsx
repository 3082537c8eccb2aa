/*
 * Shows a calendar address in a read-only field whose whole text is selected on focus, so that it
 * can still be copied by hand when the Copy button, which calls copyAddress, fails.
 */
import { __ } from '#src/accounts/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { copyAddress } from './syncFields.tsx';

export const FeedAddress = ({ label, address }: { label: string; address: string }) => (
  <TextField
    readOnly
    dir="ltr"
    label={label}
    value={address}
    onFocus={({ target }) => target.select()}
    suffix={
      <TextField.Suffix paddingSize="small">
        <Button variant="tertiary" size="s" onAction={() => copyAddress(address)}>
          {__('Copy')}
        </Button>
      </TextField.Suffix>
    }
  />
);
