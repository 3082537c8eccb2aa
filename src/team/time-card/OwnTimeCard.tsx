import { OwnTimesheet } from './OwnTimesheet.tsx';
import { TimeCard } from './TimeCard.tsx';

/** The time card in the person's own menu. */
const OwnTimeCard = ({ onDrawerOpen }: { onDrawerOpen?: () => void }) => (
  <OwnTimesheet>
    <TimeCard isCompact onDrawerOpen={onDrawerOpen} />
  </OwnTimesheet>
);
export default OwnTimeCard;
