/*
 * Lists account details in a grid and offers an "Add" link for each one that is empty. The link
 * opens the edit address with the field's name, such as `?field=about`, so that the form can focus
 * it.
 */
import { __ } from '#src/accounts/texts.ts';
import { toKebabCase } from '#src/core/values/letterCase.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { useIsMobile, useIsTablet } from '#src/shared-ui/viewport/useIsMobile.ts';

interface AccountDetail {
  /**
   * Also the React key, so two details in one list can't share a title.
   */
  title: string;
  /**
   * Null, undefined and an empty string all count as empty and give the link.
   */
  description?: string | null;
  /** The name of its field in the form. */
  name: string;
}

export function AccountDetailsList({
  details,
  editLink,
}: {
  details: readonly AccountDetail[];
  editLink: string;
}) {
  // Both hooks run on every render, before the condition that combines them. An item takes 12
  // columns on a mobile that isn't a tablet, and 6 otherwise.
  const [isMobile, isTablet] = [useIsMobile(), useIsTablet()];
  return (
    <DescriptionList rowGap={24}>
      {details.map(({ title, description, name }) => (
        <DescriptionList.Item
          key={title}
          colspan={isMobile && !isTablet ? 12 : 6}
          direction="column"
          qaType={toKebabCase(title)}
          title={title}
          description={
            description ? (
              <bdi>{description}</bdi>
            ) : (
              <Link variant="loud" text={__('Add')} linkTo={`${editLink}?field=${name}`} />
            )
          }
        />
      ))}
    </DescriptionList>
  );
}
