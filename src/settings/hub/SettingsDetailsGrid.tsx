/*
 * Shows titled details in a list and puts an "Add" control where a detail has no value. One grid
 * sends "Add" to an edit page by link, the other calls back with the detail's key. Both pass the
 * value through `inOwnDirection`, which returns empty values unwrapped. The `||` after it depends
 * on that: a wrapped empty string would be an element, and "Add" would not appear.
 */
import type { ReactNode } from 'react';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { __ } from '#src/settings/texts.ts';
import { useIsMobile, useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';

/** Text that people have typed keeps its own direction: "14 Rose Street" begins with the number in every language. */
const inOwnDirection = (text: ReactNode) => (text && typeof text === 'string' ? <bdi>{text}</bdi> : text);

interface SettingsDetailsGridProps {
  /**
   * `name` serves as the React key and as the `field` in the link, so it must be unique within the
   * list.
   */
  details: readonly { title: string; description?: ReactNode; name: string }[];
  /** Where "Add" leads, with the detail's name as `field`. */
  editLink: string;
  /**
   * Puts a skeleton in place of each value, so "Add" isn't offered before it is known whether
   * there is one.
   */
  loading?: boolean;
}

export function SettingsDetailsGrid({ details, editLink, loading }: SettingsDetailsGridProps) {
  const colspan = useIsNarrowScreen() ? 12 : 6;
  // Joins with `&` if the link already has a query: `/edit?tab=1` and `phone` give
  // `/edit?tab=1&field=phone`, while `/edit` gives `/edit?field=phone`.
  const addLink = (field: string) => (
    <Link
      text={__('Add')}
      linkTo={`${editLink}${editLink.includes('?') ? '&' : '?'}${new URLSearchParams({ field })}`}
    />
  );
  return (
    <DescriptionList>
      {details.map(({ title, description, name }) => (
        <DescriptionList.Item
          key={name}
          qaType={title.toLowerCase().replaceAll(/\s+/g, '-')}
          colspan={colspan}
          title={title}
          description={
            loading ? (
              <Skeleton width={100} qaType="skeleton" />
            ) : (
              inOwnDirection(description) || addLink(name)
            )
          }
        />
      ))}
    </DescriptionList>
  );
}

interface AddableProps<Key> {
  items: readonly { label: string; description?: ReactNode; key: Key }[];
  onAdd: (key: Key) => void;
  full?: boolean;
}

/**
 * `Key` is inferred from the items, so `onAdd` receives their exact union of keys and not just a
 * string.
 */
export function SettingsAddableDetailsGrid<Key extends string>({ items, onAdd, full }: AddableProps<Key>) {
  const colspan = useIsMobile() || full ? 12 : 6;
  const addButton = (key: Key) => (
    <LinkButton size="s" icon={PlusIcon} iconPosition="left" onAction={() => onAdd(key)}>
      {__('Add')}
    </LinkButton>
  );
  return (
    <DescriptionList>
      {items.map(({ label, description, key }) => (
        <DescriptionList.Item
          key={key}
          colspan={colspan}
          title={label}
          description={inOwnDirection(description) || addButton(key)}
        />
      ))}
    </DescriptionList>
  );
}
