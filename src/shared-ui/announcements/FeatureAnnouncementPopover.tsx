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
  /** Everybody in the business is told at once, instead of each person. */
  isGenericFeatureAnnouncement?: boolean;
}

/** Tells beside a control what is new about it, as long as the server says that it is. */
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
  return <AnchoredPopover {...popover} isOpen={isOnTurn} handleClose={close} />;
}
