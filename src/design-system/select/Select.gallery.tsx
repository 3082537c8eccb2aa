/*
 * Shows the select with the browser's list and with the custom list, each in the states that
 * `statesOf` produces. The field's `onChange` expects the bare value: the native select has to
 * take it out of the event, while the custom one can pass it on as `onSelectionChange`. The
 * presence of that prop is also what makes `Select` render the custom list.
 */
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { statesOf } from '#src/design-system/fields/fieldsInGallery.tsx';
import { Select } from './Select.tsx';

export default {
  Native: statesOf('20', ({ onChange, ...field }) => (
    <Select {...field} placeholder="Select a tax rate" onChange={(event) => onChange(event.target.value)}>
      <Select.Option value="0">No tax</Select.Option>
      <Select.Option value="20">VAT 20%</Select.Option>
    </Select>
  )),
  Custom: statesOf('elif', ({ onChange, ...field }) => (
    <Select {...field} placeholder="Select a team member" onSelectionChange={onChange}>
      <Select.List>
        <Select.Item key="any">Anyone</Select.Item>
      </Select.List>
      <Select.List title="Stylists">
        <Select.Item
          key="elif"
          title="Elif Kaya"
          prefix={<Avatar size="xs" firstName="Elif" lastName="Kaya" />}
        />
        <Select.Item key="grace" title="Grace Mbeki" description="On holiday" isDisabled />
        <Select.Item key="joana" title="Joana Costa" description="From 12:00" />
      </Select.List>
    </Select>
  )),
};
