/*
 * Reads the catalogue entries that a link of a given kind can name, and brings them into a few
 * small shapes. readLinkedItems chooses one reader by the kind and puts its result into one of
 * three lists; the others stay empty. Nothing is caught here, so a failed read rejects for the
 * caller.
 */
import { LINK_GENERATOR_TYPES as TYPE, type LinkGeneratorType } from '#src/catalog/paths.ts';
import { readAllMemberships } from '#src/catalog/shared/membershipTemplatesApi.ts';
import { offerCatalogStore } from '#src/catalog/shared/offerCatalogStore.ts';
import { packages_packageTemplates } from '#src/catalog/shared/packageTemplates.graphql.ts';
import type { VoucherTemplate } from '#src/catalog/shared/prepaidModels.ts';
import { vouchersApi } from '#src/catalog/shared/vouchersApi.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import type { LinkedCatalogItem } from './linkedItems.ts';
import type { LinkedPackage } from './linkGeneratorContexts.ts';

const PAGE = 100;

/** A voucher or a membership that clients can buy online. */
export interface LinkedPrepaid {
  id: string;
  name: string;
  description: string;
  color: string;
}

/**
 * The state is read after the fetch has ended. Each row is wrapped in a node, the shape that the
 * lookups in linkedItems.ts expect.
 */
async function readCatalogItems(): Promise<LinkedCatalogItem[]> {
  await offerCatalogStore.fetch();
  return offerCatalogStore.getState().catalogItemsList.map((node) => ({ node }));
}

/**
 * Calls itself once for each further page, with the cursor where the last one ended. 250 active
 * packages take three requests, one after another.
 */
async function readPackages(after: string | null = null): Promise<LinkedPackage[]> {
  const { data, error } = await queryAnew(packages_packageTemplates, {
    after,
    first: PAGE,
    filters: { state: 'ACTIVE' },
  });
  if (!data) throw error;
  const { edges, pageInfo } = data.packageTemplates;
  // Packages that can't be bought online are dropped here, after paging. A page may thus come out
  // empty while more follow, so its length must not decide whether to go on.
  const page = edges.flatMap(({ node: { templateId: id, name, description, theme, allowOnlinePurchase } }) =>
    allowOnlinePurchase ? { id, name, description: description ?? '', theme } : [],
  );
  return pageInfo.hasNextPage ? [...page, ...(await readPackages(pageInfo.endCursor))] : page;
}

async function readVouchers(): Promise<LinkedPrepaid[]> {
  const { body } = await vouchersApi.readVoucherTemplatesList<{ data: JsonApiResource<VoucherTemplate>[] }>();
  // The id comes last so that the resource's own wins over one among the attributes. A voucher
  // without attributes is dropped.
  return body.data.flatMap(({ id, attributes }) =>
    attributes?.availableOnline && !attributes.isUsed ? { ...attributes, id } : [],
  );
}

async function readMemberships(): Promise<LinkedPrepaid[]> {
  const memberships = await readAllMemberships({ onlyAvailableOnline: true });
  return memberships.map(({ id, attributes }) => {
    // These defaults replace undefined only; a null would pass through.
    const { name = '', description = '', color = '' } = attributes ?? {};
    return { id, name, description, color };
  });
}

export interface LinkedItems {
  catalogItems: readonly LinkedCatalogItem[];
  packagesList: readonly LinkedPackage[];
  prepaid: readonly LinkedPrepaid[];
}

/** Only what links of this kind can name. */
export async function readLinkedItems({ type }: { type: LinkGeneratorType }): Promise<LinkedItems> {
  const items: LinkedItems = { catalogItems: [], packagesList: [], prepaid: [] };
  switch (type) {
    case TYPE.SERVICES:
      return { ...items, catalogItems: await readCatalogItems() };
    case TYPE.PACKAGES:
      return { ...items, packagesList: await readPackages() };
    case TYPE.VOUCHERS:
      return { ...items, prepaid: await readVouchers() };
    case TYPE.PAIDPLANS:
      return { ...items, prepaid: await readMemberships() };
    // Other kinds, such as the menu, name no single item and need no request.
    default:
      return items;
  }
}
