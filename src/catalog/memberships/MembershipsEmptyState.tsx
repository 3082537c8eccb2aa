import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { __, html__ } from '#src/catalog/texts.ts';
import { CardMembershipIcon } from '#src/design-icons/CardMembershipIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { noResultsIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface NoSearchResultsPlaceholderProps {
  search?: string;
  resetSearch?: () => void;
  icon?: DesignIconComponent;
}

export const NoSearchResultsPlaceholder = ({
  search,
  resetSearch,
  icon,
}: NoSearchResultsPlaceholderProps) => (
  <EmptyState
    qaType="no-results-placeholder"
    withBorder={!useIsMobile()}
    icon={icon}
    topSlot={!icon && <Image src={noResultsIllustration} alt={__('No results')} css={{ width: '[64px]' }} />}
    header={search ? __("No results for '%{search}'", { search }) : __('No results found')}
    description={__('Try adjusting your search')}
    primaryAction={
      search &&
      resetSearch && (
        <Button variant="secondary" onAction={resetSearch}>
          {__('Clear search')}
        </Button>
      )
    }
  />
);

/** `zeroState`: the business has none at all. */
export function MembershipsEmptyState({ zeroState }: { zeroState: boolean }) {
  const isMobile = useIsMobile();
  if (!zeroState) return <NoSearchResultsPlaceholder icon={CardMembershipIcon} />;
  return (
    <EmptyState
      qaType="memberships-placeholder"
      withBorder={!isMobile}
      icon={CardMembershipIcon}
      header={__('No memberships added yet')}
      description={html__('<a>Click here</a> to add and manage your memberships.', null, {
        a: (text) => <Link text={text} linkTo={CATALOG_PATHS.NEW_MEMBERSHIP} qaType="membership-add" />,
      })}
    />
  );
}
