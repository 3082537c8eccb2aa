/*
 * Checks that refused package mutations change nothing, and that a missing default category is
 * made anew with a name in the owner's language. Each refusal case opens its own world, signs in
 * as the given person and compares one query of counts from before and after the write.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { categoriesOf } from './packageList.ts';

const archive = (...ids: string[]) =>
  `Packages_archivePackageTemplates(input: { templateIds: ${JSON.stringify(ids)} }) { templateIds }`;
const deleteCategory = (id: string) => `Packages_deleteCategory(categoryId: "${id}") { id }`;
const COUNTS =
  '{ Packages_packageTemplateCategories(first: 9) { edges { node { name templatesCount archivedTemplatesCount } } } }';

// In the case with two packages the missing one comes second, so a mutation that wrote as it went
// would already have archived the first, and the counts would show it.
test.each([
  ['the default category', 'owner', deleteCategory('5000003'), 'DEFAULT_CATEGORY_NOT_EDITABLE'],
  ['a category of nobody', 'owner', deleteCategory('5000099'), 'PACKAGE_TEMPLATE_CATEGORIES_NOT_FOUND'],
  [
    'one package of two that is not there',
    'owner',
    archive('5000001', '5000099'),
    'PACKAGE_TEMPLATES_NOT_FOUND',
  ],
  ['what is no id', 'owner', archive('five'), 'INVALID_UUID'],
  ['archiving without the right', 'stylist', archive('5000001'), 'FORBIDDEN'],
  ['deleting a category without the right', 'stylist', deleteCategory('5000001'), 'FORBIDDEN'],
])('%s is refused, and nothing changes', async (_, person, write, code) => {
  const { control, query } = await openWorld();
  await control('session', { person });
  const before = await query(COUNTS);
  const { errors } = await query(`mutation { ${write} }`);
  expect(errors[0].extensions.code).toBe(code);
  // Without this, two identical failures of the count query would pass as "nothing changes".
  expect(before.errors).toBeUndefined();
  expect(await query(COUNTS)).toEqual(before);
});

test('the first category has a name in the owner’s language', () => {
  const { tables } = new World('test');
  const { businessId } = tables.packageCategories.all()[0]!;
  // With every category gone, categoriesOf has to create the default one. The language must be set
  // before that call, because the name is chosen at creation.
  for (const { id } of tables.packageCategoriesOf(businessId)) tables.packageCategories.remove(id);
  const owner = tables.employeesOf(businessId).find(({ roleId }) => roleId === 'owner')!;
  tables.accounts.change(owner.accountId!, { localeCode: 'pt-BR' });
  expect(categoriesOf(tables, businessId)).toMatchObject([{ name: 'Geral', isDefault: true }]);
});
