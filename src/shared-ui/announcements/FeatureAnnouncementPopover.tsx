import { type ComponentProps, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { markAnnouncementAsSeen } from '#src/core/notices/markAnnouncementAsSeen.ts';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { useHintTurn } from '#src/shared-ui/highlights/useHintTurn.ts';
import { AnchoredPopover } from '#src/shared-ui/legacy-actions/AnchoredPopover.tsx';

interface FeatureAnnouncementPopoverProps extends Omit<
  ComponentProps<typeof AnchoredPopover>,
  'isOpen' | 'handleClose'
> {
  featureAnnouncementKey: string;
  /** In milliseconds. */
  delay?: number;
  /** The announcement is for everybody in the business at once, not for each person. */
  isGenericFeatureAnnouncement?: boolean;
}

/** Announces a new feature beside its control, for as long as the server lists it as new. */
export function FeatureAnnouncementPopover({
  featureAnnouncementKey: key,
  delay = 0,
  isGenericFeatureAnnouncement: isGeneric = false,
  ...popover
}: FeatureAnnouncementPopoverProps) {
  const pending = featureAnnouncementsStore((state) => state.names);
  const generic = useSelector(providerSelectors.getGenericFeatureAnnouncements);
  const names = isGeneric ? generic : pending;
  const [isOpen, setIsOpen] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsOpen(names?.includes(key) ?? false), delay);
    return () => clearTimeout(timer);
  }, [names, key, delay]);

  function close() {
    setIsOpen(false);
    void markAnnouncementAsSeen(key);
  }

  const isOnTurn = useHintTurn({ isWanted: isOpen, control: popover.triggerRef });
  // A modal hint would put its own control out of reach, and so end its own turn.
  return <AnchoredPopover isNonModal {...popover} isOpen={isOnTurn} handleClose={close} />;
}
