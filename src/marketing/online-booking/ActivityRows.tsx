/*
 * Draws marketplace activities as rows of a settings list. An activity's type picks an icon and a
 * title function from one table, and that function fills in the name, service or rating. The rows
 * keep the order of the array they are given: nothing is sorted here, so the caller has to pass
 * the newest first.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { HandsPrayingIcon } from '#src/design-icons/HandsPrayingIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { __, n__ } from '#src/marketing/texts.ts';
import type { MarketplaceActivity } from '#src/marketing/wire.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';

interface ActivityLook {
  icon: DesignIconComponent;
  title: (activity: MarketplaceActivity) => string;
}

/**
 * Only a null or undefined name is replaced; an empty string would stay empty.
 */
const someone = ({ name }: MarketplaceActivity) => name ?? __('Someone');

/**
 * The Record type demands a look for each activity type. ActivityRows destructures the entry
 * without a fallback, so a new type has to be added here before such activities can be drawn.
 */
const LOOKS: Record<MarketplaceActivity['type'], ActivityLook> = {
  published: { icon: EyeIcon, title: (one) => __('%{name} published the profile', { name: someone(one) }) },
  taken_offline: {
    icon: EyeSlashIcon,
    title: (one) => __('%{name} took the profile offline', { name: someone(one) }),
  },
  offer_accepted: {
    icon: HandsPrayingIcon,
    title: (one) => __('%{name} accepted a lower fee', { name: someone(one) }),
  },
  booked: {
    icon: CalendarCheckIcon,
    // Without a service name the shorter sentence is used, which avoids a pair of empty quotation
    // marks.
    title: (one) =>
      one.serviceName
        ? __('%{name} booked “%{service}”', { name: someone(one), service: one.serviceName })
        : __('%{name} booked online', { name: someone(one) }),
  },
  reviewed: {
    icon: StarIcon,
    // The rating picks the plural form and fills %{count}: 1 gives “1 star”, 5 gives “5 stars”. A
    // missing rating counts as 0.
    title: (one) =>
      n__('%{name} gave %{count} star', '%{name} gave %{count} stars', one.rating ?? 0, {
        name: someone(one),
      }),
  },
};

/** What has happened, the newest first. On a phone the moment stands under the words. */
export function ActivityRows({ activities }: { activities: readonly MarketplaceActivity[] }) {
  const { ago } = useBusinessFormats();
  const isNarrow = useIsNarrowScreen();
  return (
    <SettingsList label={__('Activity')}>
      {activities.map((activity) => {
        const { icon, title } = LOOKS[activity.type];
        // The visible text is relative, so `dateTime` keeps the exact moment in the markup. The
        // element is built once and put in one of two places, depending on the width.
        const moment = <time dateTime={activity.at}>{ago(activity.at)}</time>;
        return (
          <SettingsList.Item
            key={activity.id}
            prefix={<IconThumbnail size="m" variant="neutral" icon={icon} />}
            title={title(activity)}
            description={isNarrow && moment}
            value={!isNarrow && moment}
          />
        );
      })}
    </SettingsList>
  );
}
