import { useState } from 'react';
import { VisibilityTracker } from '#src/core/components/VisibilityTracker.tsx';

/** Place the detector at either end inside the rail: it is visible while the rail is scrolled fully to that end. */
export function useScrollEdgeDetector(location: 'start' | 'end') {
  const [visible, setVisible] = useState(true);
  const edgeDetector = (
    <VisibilityTracker
      className={`c-tabs__scroll-edge-detector --location-${location}`}
      onShow={() => setVisible(true)}
      onHide={() => setVisible(false)}
    />
  );
  return { visible, edgeDetector };
}
