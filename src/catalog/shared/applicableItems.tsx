// The names of the products and memberships that a deal or reward applies to.
import { SelectableRowsSkeleton } from '#src/catalog/lists/listSkeletons.tsx';
import { __ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { inventoryApi } from './inventoryApi.ts';
import { PrepaidOptions } from './prepaidPickerFields.tsx';
import type { ProductSelection } from './productSelection.ts';

/**
 * The number of products asked for per request; longer selections take several.
 */
const PAGE = 200;

interface Named {
  id: string;
  name: string;
}

interface ProductPage {
  data: { id: string; attributes: { name: string } }[];
  meta: { totalPages: number };
}

/**
 * Reads the pages one after another and joins them in order. If 450 products match, page 1 waits
 * for pages 2 and 3 and the result has 200 + 200 + 50 names. One failed page rejects the whole
 * read, so a partial list is never returned.
 */
async function readProducts(ids: readonly string[], page = 1): Promise<Named[]> {
  const { body } = await inventoryApi.readInventoryInventoryList<ProductPage>({
    productIds: ids.join(','),
    pageSize: PAGE,
    page,
  });
  const products = body.data.map(({ id, attributes }) => ({ id, name: attributes.name }));
  return page < body.meta.totalPages ? [...products, ...(await readProducts(ids, page + 1))] : products;
}

/**
 * Without items only the heading remains, which is how "All products" and "All memberships" are
 * shown.
 */
const NamedItems = ({ title, items = [] }: { title: string; items?: readonly Named[] }) => (
  <section aria-label={title}>
    <Text as="h3" font="body-m-semibold">
      {title}
    </Text>
    {items.length > 0 && (
      <ul>
        {items.map(({ id, name }) => (
          <ListItem key={id} as="li">
            <ListItem.Content>
              <ListItem.Content.Label label={name} />
            </ListItem.Content>
          </ListItem>
        ))}
      </ul>
    )}
  </section>
);

function NamedProducts({ allSelected, ids }: ProductSelection) {
  const { data: items, error, retry } = useNewestRead(ids, readProducts);
  // Items that are there win over an error. Without them, an error offers a retry, and the
  // skeleton stands for a read that is still running.
  if (!items)
    return error ? (
      <LoadFailure error={error} onRetry={retry} />
    ) : (
      <SelectableRowsSkeleton count={1} hasCheckbox={false} />
    );
  return <NamedItems title={allSelected ? __('All products except') : __('Products')} items={items} />;
}

/** Renders nothing if none are chosen. */
export function ApplicableProducts(selection: ProductSelection) {
  // The ids are checked first because they matter in both modes: with `allSelected` they are the
  // exceptions, otherwise the chosen products.
  if (selection.ids.length) return <NamedProducts {...selection} />;
  // Here no ids are left, so the result is either the heading alone or `false`, which React
  // doesn't render.
  return selection.allSelected && <NamedItems title={__('All products')} />;
}

/** Renders nothing if none are chosen. */
export function ApplicableMemberships({ all, ids }: { all: boolean; ids: readonly string[] }) {
  // With `all` the ids are ignored, and the membership options aren't needed.
  if (all) return <NamedItems title={__('All memberships')} />;
  // The comparison matters: a bare `ids.length &&` would give 0, which React writes out as text.
  return (
    ids.length > 0 && (
      <PrepaidOptions kind="memberships">
        {(options) => (
          <NamedItems title={__('Memberships')} items={options.filter(({ id }) => ids.includes(id))} />
        )}
      </PrepaidOptions>
    )
  );
}
