/*
 * Shows one receptionist number beside its location, with a button that copies it. The number
 * comes in two forms, one to read and one to copy, and the card converts neither into the other.
 */
import { copyNumber } from '#src/communication/receptionist/PhoneNumberActions.tsx';
import { __ } from '#src/communication/texts.ts';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';

interface ReceptionistPhoneNumberCardProps {
  locationName: string;
  /**
   * The form that goes to the clipboard.
   */
  phoneNumber: string;
  /**
   * Only displayed. The bdi element keeps its digits and signs in order inside right-to-left text.
   */
  phoneNumberFriendly: string;
}

export const ReceptionistPhoneNumberCard = ({
  locationName,
  phoneNumber,
  phoneNumberFriendly,
}: ReceptionistPhoneNumberCardProps) => (
  <ListItem variant="low">
    <ListItem.Content>
      <ListItem.Content.Label as="p" label={locationName} />
      <ListItem.Content.Description as="p" description={<bdi>{phoneNumberFriendly}</bdi>} />
    </ListItem.Content>
    <ListItem.Suffix
      rightSection={
        <Button
          variant="tertiary"
          icon={CopyIcon}
          isLabelHidden
          onAction={() => copyNumber(phoneNumber, __('Phone number copied'))}
        >
          {__('Copy')}
        </Button>
      }
    />
  </ListItem>
);
