/*
 * Shows one item with the default icon and one with an icon of its own, in different colours.
 */
import { MinusCircleIcon } from '#src/design-icons/MinusCircleIcon.tsx';
import { SummaryList } from './SummaryList.tsx';

export default {
  Rules: () => (
    <SummaryList>
      <SummaryList.Item iconColor="positive">
        Clients can cancel or reschedule up to 24 hours before their appointment
      </SummaryList.Item>
      <SummaryList.Item icon={MinusCircleIcon} iconColor="neutralFaded">
        No deposit is taken
      </SummaryList.Item>
    </SummaryList>
  ),
};
