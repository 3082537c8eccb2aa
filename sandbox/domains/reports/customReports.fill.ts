/*
 * Adds one custom report to the 'main' salon, based on sales_summary and grouped by employee, with
 * the taxes column hidden.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';

/** One that the owner has made: who sold how much, without the taxes. */
export default {
  tables: ['customReports'],
  salons: ['main'],
  // The business must already have an employee, because the first one becomes the maker, whom
  // accessLevelOf treats as the report's owner.
  fill({ tables, business, day }) {
    tables.customReports.add({
      id: tables.customReports.newId(business.id),
      businessId: business.id,
      name: 'Team sales',
      description: 'What each of us sold, tips included',
      basedOn: 'sales_summary',
      createdBy: tables.employeesOf(business.id)[0]!.id,
      createdAt: `${day(-60)}T09:00:00Z`,
      updatedAt: `${day(-12)}T16:30:00Z`,
      groupBy: 'employee_name',
      sections: [
        { section: 'columns', shownItems: ['total', 'items', 'net', 'tips'], hiddenItems: ['taxes'] },
      ],
    });
  },
} satisfies Filling;
