/*
 * Chooses the icon for a category of reports, with a plain list icon for those it doesn't know.
 */
import { BullseyeIcon } from '#src/design-icons/BullseyeIcon.tsx';
import { ChartBarsIcon } from '#src/design-icons/ChartBarsIcon.tsx';
import { CrownFilledIcon } from '#src/design-icons/CrownFilledIcon.tsx';
import { FileSimpleIcon } from '#src/design-icons/FileSimpleIcon.tsx';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { ShareNetworkIcon } from '#src/design-icons/ShareNetworkIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/**
 * The navigation looks up the ids of groups here, so the keys have to match them.
 */
const REPORT_CATEGORY = {
  favourites: StarIcon,
  shared: ShareNetworkIcon,
  dashboards: ChartBarsIcon,
  standard: FileSimpleIcon,
  premium: CrownFilledIcon,
  custom: SparkleIcon,
  targets: BullseyeIcon,
};

/**
 * A Map finds only the entries above, whereas indexing the object with a name like "constructor"
 * would return an inherited member.
 */
export const getReportCategoryIcon = (category: string): DesignIconComponent =>
  new Map<string, DesignIconComponent>(Object.entries(REPORT_CATEGORY)).get(category) ?? ListBulletIcon;
