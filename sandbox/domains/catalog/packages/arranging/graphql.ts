/*
 * Archives, restores, deletes and reorders a workspace's package templates, and manages the
 * categories they are sorted into. Each mutation first demands the package right, then finds its
 * rows through findTemplate or findCategory, which refuse what belongs to another workspace, and
 * only then writes. Order lives in `sortingId`, which a move rewrites for the whole list. A
 * template without a category of its own counts as part of the default one, so reading goes
 * through categoryIdOf.
 */
import {
  categoriesOf,
  categoryIdOf,
  findCategory,
  findTemplate,
  packagesOf,
} from '#sandbox/domains/catalog/packages/packageList.ts';
import { demandValid } from '#sandbox/http/sentFields.ts';
import { connectionByPlace, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { PackageCategory, PackageTemplate } from '#sandbox/model/prepaidTemplates.ts';

interface Move {
  categoryId: string;
  beforeId?: string | null;
}

/**
 * Builds a resolver that makes the same change to every template named. The clock is read once per
 * request, so all of them get the same time.
 */
const changeTemplates =
  (changesAt: (now: string) => Partial<PackageTemplate>) =>
  (_: unknown, { input }: { input: { templateIds: string[] } }, visit: Visit) => {
    visit.demand('CAN_MANAGE_PACKAGES');
    // All ids are looked up before the first write, so one unknown id among several refuses the
    // request while every template is still unchanged.
    const templateIds = input.templateIds.map((id) => findTemplate(visit, id).id);
    const changes = changesAt(visit.world.clock.now().toString());
    for (const id of templateIds) visit.tables.packageTemplates.change(id, changes);
    return { templateIds };
  };

/** Without `beforeId`, or if that is gone, the row moves to the end. */
function placedBefore(rows: readonly { id: string }[], id: string, beforeId: Move['beforeId']) {
  // The row is taken out first, so the index found is already the right one to insert at. From a,
  // b, c, moving a before c gives b, a, c. A row placed before itself isn't found either and goes
  // to the end.
  const others = rows.map((row) => row.id).filter((other) => other !== id);
  const place = others.indexOf(beforeId ?? '');
  return others.toSpliced(place < 0 ? others.length : place, 0, id);
}

const templatesIn = ({ tables }: Visit, { id, businessId }: PackageCategory) =>
  packagesOf(tables, businessId).filter((template) => categoryIdOf(tables, template) === id);

const countActive = (templates: PackageTemplate[]) =>
  templates.filter(({ archivedAt }) => !archivedAt).length;

function readName(sent: string) {
  const name = sent.trim();
  // Blank input trims to an empty string, which is falsy and fails; 1 to 255 characters after
  // trimming pass.
  demandValid({ name: name && name.length <= 255 });
  return name;
}

export default {
  Query: {
    Packages_packageTemplateCategories: (_, args: Paging, { tables, workspace }) => ({
      ...connectionByPlace(categoriesOf(tables, workspace.id), args),
      totalPackageTemplatesCount: countActive(packagesOf(tables, workspace.id)),
    }),
  },
  Packages_Category: {
    templatesCount: (category: PackageCategory, _args, visit) => countActive(templatesIn(visit, category)),
    archivedTemplatesCount: (category: PackageCategory, _args, visit) =>
      templatesIn(visit, category).filter(({ archivedAt }) => archivedAt).length,
  },
  Mutation: {
    Packages_archivePackageTemplates: changeTemplates((archivedAt) => ({ archivedAt })),
    Packages_unarchivePackageTemplates: changeTemplates(() => ({ archivedAt: null })),
    Packages_deletePackageTemplates: changeTemplates((deletedAt) => ({ deletedAt })),

    Packages_movePackageTemplate: (_, { input }: { input: Move & { templateId: string } }, visit) => {
      const { tables, workspace, demand } = visit;
      demand('CAN_MANAGE_PACKAGES');
      const { id } = findTemplate(visit, input.templateId);
      // findCategory runs while the arguments are being built, so an unknown category refuses the
      // move before anything is written.
      tables.packageTemplates.change(id, { categoryId: findCategory(visit, input.categoryId).id });
      // The numbering runs through all listed packages of the workspace, not through one category,
      // so `beforeId` may be any of them and each package gets its index as its new `sortingId`.
      placedBefore(packagesOf(tables, workspace.id), id, input.beforeId).forEach((templateId, sortingId) =>
        tables.packageTemplates.change(templateId, { sortingId }),
      );
      return { templateIds: [id] };
    },

    Packages_createCategory: (_, { input }: { input: { name: string } }, { tables, workspace, demand }) => {
      demand('CAN_MANAGE_PACKAGES');
      // categoriesOf creates the default category if there is none, so there is always a last one.
      // With only the default at 0, the first category added gets 1.
      const last = categoriesOf(tables, workspace.id).at(-1)!;
      return tables.packageCategories.add({
        name: readName(input.name),
        id: tables.packageCategories.newId(workspace.id),
        businessId: workspace.id,
        sortingId: last.sortingId + 1,
        isDefault: false,
      });
    },

    Packages_renameCategory: (_, { categoryId, name }: { categoryId: string; name: string }, visit) => {
      visit.demand('CAN_MANAGE_PACKAGES');
      const { id } = findCategory(visit, categoryId);
      const category = visit.tables.packageCategories.change(id, { name: readName(name) });
      return category;
    },

    Packages_moveCategory: (_, { categoryId, beforeId }: Move, visit) => {
      const { tables, workspace, demand } = visit;
      demand('CAN_MANAGE_PACKAGES');
      const category = findCategory(visit, categoryId);
      placedBefore(categoriesOf(tables, workspace.id), category.id, beforeId).forEach((id, sortingId) =>
        tables.packageCategories.change(id, { sortingId }),
      );
      return category;
    },

    Packages_deleteCategory: (_, { categoryId }: { categoryId: string }, visit) => {
      const { packageTemplates, packageCategories } = visit.tables;
      visit.demand('CAN_MANAGE_PACKAGES');
      const category = findCategory(visit, categoryId);
      // Templates with no category fall back to the default one, so it has to stay.
      if (category.isDefault)
        throw new Refusal(422, 'You can’t delete the default category.', {
          code: 'DEFAULT_CATEGORY_NOT_EDITABLE',
        });
      // This compares the stored categoryId. Setting it to null moves the templates to the default
      // category, and doing so before the removal means none of them points at a category that is
      // gone.
      for (const { id } of packageTemplates.where((template) => template.categoryId === category.id))
        packageTemplates.change(id, { categoryId: null });
      packageCategories.remove(category.id);
      return category;
    },
  },
} satisfies Resolvers;
