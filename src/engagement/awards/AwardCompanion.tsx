import { useEffect } from 'react';
import { useIsAwardInMenu } from './annualPartnerAward.ts';
import { AwardInMenu, awardMenuStore } from './awardMenuStore.ts';

/** Finds out for the owner's menu whether there is an award. */
export default function AwardCompanion() {
  const isInMenu = useIsAwardInMenu();
  useEffect(() => {
    if (!isInMenu) return undefined;
    let isOver = false;
    void AwardInMenu.preload().then(() => !isOver && awardMenuStore.offerAward(true));
    return () => {
      isOver = true;
      awardMenuStore.offerAward(false);
    };
  }, [isInMenu]);
  return null;
}
