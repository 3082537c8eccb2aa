/*
 * Shows the preview field in the common states and once without an action.
 */
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { statesOf } from './fieldsInGallery.tsx';
import { TextFieldPreview } from './TextFieldPreview.tsx';

/**
 * The action stands in for a choice made elsewhere: pressing it replaces the value with "3
 * services".
 */
export default {
  States: statesOf('All services', ({ onChange, ...field }) => (
    <TextFieldPreview {...field} placeholder="No services" onAction={() => onChange('3 services')} />
  )),
  'Without an action': () => (
    <TextFieldPreview
      label="Location"
      value="Marylebone"
      prefix={<TextFieldPreview.IconPrefix icon={MapPinIcon} />}
    />
  ),
};
